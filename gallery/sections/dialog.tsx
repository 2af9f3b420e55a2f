/*
 * Tries the dialog queue with a question, a bare notice and two requests in a row. The callbacks
 * write to a log printed under the buttons, which shows what ran and in which order.
 */
import { useState } from "react";
import { Text } from "react-native";

import { Button } from "@/ui/button";
import { AppDialog } from "@/ui/dialog";
import { showDialog } from "@/ui/dialogQueue";
import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

import { Exhibit } from "../exhibit";

export default function DialogSection() {
  const { textMuted } = usePalette();
  const [log, setLog] = useState<string[]>([]);
  // Returns a handler rather than running at once. It appends to the held list, not to the one
  // from this render, so callbacks made in an earlier render lose no entries.
  const note = (entry: string) => () => setLog((held) => [...held, entry]);

  const ask = () =>
    showDialog(
      "Delete this night?",
      "Its sounds go with it.\nThis can’t be undone.",
      [
        { text: "Keep it", style: "cancel", onPress: note("kept") },
        { text: "Delete", style: "destructive", onPress: note("deleted") },
        { text: "Hide it instead", onPress: note("hidden") },
      ],
      { onDismiss: note("dismissed"), onPresent: note("seen") },
    );
  // Both requests are made in one press, without waiting for an answer to the first.
  const askTwice = () => {
    ask();
    // The two undefined keep the places of message and buttons, so that the callbacks land in the
    // fourth argument.
    showDialog("Second in the row", undefined, undefined, { onPresent: note("second seen") });
  };

  return (
    <Exhibit title="A question, a notice, and one after the other">
      <AppDialog />
      <Button label="Ask" size="compact" onPress={ask} />
      <Button label="Tell" size="compact" variant="secondary" onPress={() => showDialog("Saved")} />
      <Button label="Ask, then tell" size="compact" variant="secondary" onPress={askTwice} />
      <Text testID="dialog-log" style={[Type.caption, { color: textMuted }]}>
        {log.join(", ")}
      </Text>
    </Exhibit>
  );
}
