import { Modal } from "react-native";

import type { TopLayerProps } from "./types";

export function ModalLayer({ visible, onBack, label, children }: TopLayerProps) {
  return (
    <Modal
      accessibilityLabel={label}
      animationType="fade"
      navigationBarTranslucent
      onRequestClose={onBack}
      statusBarTranslucent
      transparent
      visible={visible}
    >
      {children}
    </Modal>
  );
}
