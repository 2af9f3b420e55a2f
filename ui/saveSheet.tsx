import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";

import { Button } from "./button";
import { Sheet } from "./sheet";
import { ErrorText } from "./text";

type SaveSheetProps = {
  visible: boolean;
  label: string;
  cancelLabel: string;
  saveLabel: string;
  busy: boolean;
  error: string | null;
  onClose: () => void;
  onSave: () => unknown;
  children: ReactNode;
};

/** A sheet of choices, above a way to cancel and a way to save them. */
export function SaveSheet(props: SaveSheetProps) {
  const { visible, label, cancelLabel, saveLabel, busy, error, onClose, onSave, children } = props;
  const footer = (
    <>
      {error ? <ErrorText>{error}</ErrorText> : null}
      <View style={styles.buttons}>
        <Button label={cancelLabel} onPress={onClose} style={styles.cancel} variant="secondary" />
        <Button disabled={busy} label={saveLabel} onPress={() => void onSave()} style={styles.save} />
      </View>
    </>
  );
  return (
    <Sheet closeLabel={cancelLabel} footer={footer} label={label} maxHeight={0.82} onClose={onClose} visible={visible}>
      {children}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: "row", gap: 10 },
  cancel: { flex: 1, paddingHorizontal: 8 },
  save: { flex: 2, paddingHorizontal: 8 },
});
