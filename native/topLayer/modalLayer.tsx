import { Modal } from "react-native";

import type { TopLayerProps } from "./types";

type ModalLayerProps = TopLayerProps & {
  /** It has faded out. */
  onDismiss?: () => void;
};

export function ModalLayer({ visible, onBack, onDismiss, label, children }: ModalLayerProps) {
  return (
    <Modal
      accessibilityLabel={label}
      animationType="fade"
      navigationBarTranslucent
      onDismiss={onDismiss}
      onRequestClose={onBack}
      statusBarTranslucent
      transparent
      visible={visible}
    >
      {children}
    </Modal>
  );
}
