import { StyleSheet, Text, View } from "react-native";

import { Type } from "@/ui/type";

import { type ReplyTone, useReplyTones } from "./replyTones";

export function Verdict({ tone, text }: { tone: ReplyTone; text: string }) {
  const { ink, fill } = useReplyTones()[tone];
  return (
    <View style={[styles.pill, { backgroundColor: fill }]}>
      <Text style={[Type.captionStrong, { color: ink }]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  pill: { paddingHorizontal: 12, paddingVertical: 8, borderRadius: 14 },
});
