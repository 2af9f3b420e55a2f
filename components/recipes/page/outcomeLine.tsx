import { Paragraph } from "@/ui/text";
import { usePalette } from "@/ui/theme";
import { Type } from "@/ui/type";

/** What came of something the user did. */
export function OutcomeLine({ text }: { text: string }) {
  const { brand } = usePalette();
  return (
    <Paragraph live style={[Type.bodyStrong, { color: brand, textAlign: "center" }]}>
      {text}
    </Paragraph>
  );
}
