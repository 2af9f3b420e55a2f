import { useEffect, useReducer } from "react";
import { Pressable, ScrollView, StyleSheet, Text, View } from "react-native";

import { useI18n } from "@/i18n/language";
import { TopLayer } from "@/native/topLayer";

import { Button } from "./button";
import { closeDialog, type DialogButton, type DialogRequest, hostDialogs } from "./dialogQueue";
import { type Palette, useThemeStyles } from "./theme";
import { Type } from "./type";

export { showDialog } from "./dialogQueue";

type Shown = {
  /** What is closed stays drawn while it fades out. */
  request: DialogRequest | null;
  open: boolean;
  /** A new layer for each opening: on the web, one from before would lie below a modal opened since. */
  layer: number;
};

function show({ request, open, layer }: Shown, next: DialogRequest | null): Shown {
  if (!next) return { request, open: false, layer };
  return { request: next, open: true, layer: open ? layer : layer + 1 };
}

/** Draws the dialogs that `showDialog` asks for; the root of the app holds the only one. */
export function AppDialog() {
  const [{ request, open, layer }, draw] = useReducer(show, { request: null, open: false, layer: 0 });

  useEffect(() => hostDialogs(draw), []);

  useEffect(() => {
    if (!request) return undefined;
    // The next frame has the dialog on screen; one taken back before it was never seen.
    const frame = requestAnimationFrame(() => request.onPresent?.());
    return () => cancelAnimationFrame(frame);
  }, [request]);

  if (!request) return null;
  const dismiss = () => {
    if (closeDialog(request)) request.onDismiss?.();
  };
  return (
    <TopLayer key={layer} visible={open} onBack={dismiss} label={request.title}>
      <DialogSheet request={request} onDismiss={dismiss} />
    </TopLayer>
  );
}

function DialogSheet({ request, onDismiss }: { request: DialogRequest; onDismiss: () => void }) {
  const { t } = useI18n();
  const styles = useThemeStyles(createStyles);
  const { title, message } = request;
  const buttons: readonly DialogButton[] = request.buttons?.length ? request.buttons : [{ text: t("gotIt") }];
  const press = (button: DialogButton) => {
    if (closeDialog(request)) button.onPress?.();
  };

  return (
    <View style={styles.backdrop}>
      <Pressable accessible={false} onPress={onDismiss} style={StyleSheet.absoluteFill} tabIndex={-1} />
      <ScrollView alwaysBounceVertical={false} contentContainerStyle={styles.content} style={styles.sheet}>
        <Text style={styles.title}>{title}</Text>
        {message ? <Text style={styles.message}>{message}</Text> : null}
        {buttons
          .filter((button) => button.style !== "cancel")
          .map((button) => (
            <Button
              key={button.text}
              destructive={button.style === "destructive"}
              label={button.text}
              onPress={() => press(button)}
              style={styles.action}
              variant={button.style === "destructive" ? "secondary" : "primary"}
            />
          ))}
        {buttons
          .filter((button) => button.style === "cancel")
          .map((button) => (
            <Button
              key={button.text}
              label={button.text}
              onPress={() => press(button)}
              style={styles.cancel}
              variant="text"
            />
          ))}
      </ScrollView>
    </View>
  );
}

const createStyles = (palette: Palette) =>
  StyleSheet.create({
    backdrop: {
      flex: 1,
      justifyContent: "center",
      paddingHorizontal: 24,
      backgroundColor: "rgba(8, 6, 16, 0.72)",
    },
    sheet: { flexGrow: 0, flexShrink: 1, borderRadius: 28, backgroundColor: palette.card },
    content: { paddingHorizontal: 22, paddingTop: 24, paddingBottom: 18 },
    title: { ...Type.heading, color: palette.text, textAlign: "center" },
    message: { ...Type.body, marginTop: 12, color: palette.textMuted, textAlign: "center" },
    action: { marginTop: 16 },
    cancel: { marginTop: 6, alignSelf: "center" },
  });
