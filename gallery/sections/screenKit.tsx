import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { SafeAreaProvider } from "react-native-safe-area-context";

import { Button } from "@/ui/button";
import { BuddyBubble, MyBubble } from "@/ui/chat";
import { Chip, Tag } from "@/ui/chip";
import { ThemeGlass } from "@/ui/glass";
import { ListRow, RowGroup, SwitchRow } from "@/ui/listRow";
import { Empty, LoadFailed, Loading } from "@/ui/loadState";
import { Page } from "@/ui/page";
import { RadioChips, RadioGroup } from "@/ui/radioGroup";
import { Rail } from "@/ui/rail";
import { SegmentedTabs } from "@/ui/segmentedTabs";
import { Sheet } from "@/ui/sheet";
import { ErrorText, Heading, Note, Paragraph, Subheading } from "@/ui/text";
import { TextField } from "@/ui/textField";

import { Exhibit } from "../exhibit";

const PERIODS = [
  { value: "week", label: "Week", note: "Seven nights" },
  { value: "month", label: "Month" },
  { value: "year", label: "Year" },
];
const SHEETS = ["bottom", "page", "full"] as const;
const CARD_WIDTH = 232;
const nothing = () => undefined;

export default function ScreenKit() {
  const [period, setPeriod] = useState("week");
  const [on, setOn] = useState(true);
  const choice = { label: "Period", options: PERIODS, value: period, onChange: setPeriod };
  return (
    <SafeAreaProvider style={styles.kit}>
      <Exhibit title="A page with a footer, and its texts" row={false}>
        <View style={styles.window}>
          <Page footer={<Button label="Save" />} gap={8} onBack={nothing} title="Bedtime">
            <Heading>Heading</Heading>
            <Subheading>Subheading</Subheading>
            <Paragraph>Paragraph</Paragraph>
            <Note>Note</Note>
            <ErrorText>Error</ErrorText>
          </Page>
        </View>
      </Exhibit>
      <Sheets />
      <Exhibit title="Loading, failed, empty" row={false}>
        <Loading message="Fetching your nights" />
        <LoadFailed message="Your nights couldn’t be loaded." onRetry={nothing} />
        <Empty message="Your first night will show here." title="No nights yet" />
      </Exhibit>
      <Exhibit title="One choice: tabs, chips, cards" row={false}>
        <SegmentedTabs {...choice} />
        <RadioChips {...choice} />
        <RadioGroup {...choice} />
      </Exhibit>
      <Exhibit title="Chips and a tag">
        <Chip label="Rain" onPress={() => setOn(!on)} selected={on} />
        <Chip disabled label="Waves" />
        <Tag label="New" />
      </Exhibit>
      <Exhibit title="Rows" row={false}>
        <RowGroup>
          <ListRow glyph="records" label="Sleep records" meta="12 saved" onPress={nothing} />
          <SwitchRow glyph="bell" hint="Half an hour before bed" label="Reminder" onChange={setOn} value={on} />
          <ListRow destructive label="Leave the dorm" onPress={nothing} />
        </RowGroup>
      </Exhibit>
      <Exhibit title="Text fields" row={false}>
        <TextField counter="0/16" hint="Others see this name." label="Nickname" placeholder="Your nickname" />
        <TextField defaultValue="Too short" error="Say a little more." label="About you" multiline />
      </Exhibit>
      <Exhibit title="A chat" row={false}>
        <BuddyBubble buddyId="rudu" text="When would you like to sleep?" />
        <MyBubble text="Around eleven" />
      </Exhibit>
      <Exhibit title="A rail of cards" row={false}>
        <Rail cardWidth={CARD_WIDTH}>
          {PERIODS.map(({ label }) => (
            <ThemeGlass key={label} style={styles.card}>
              <Paragraph>{label}</Paragraph>
            </ThemeGlass>
          ))}
        </Rail>
      </Exhibit>
    </SafeAreaProvider>
  );
}

function Sheets() {
  const [shown, setShown] = useState<string | null>(null);
  const close = () => setShown(null);
  const words = <Paragraph>A night counts from three hours in bed.</Paragraph>;
  const footer = <Button label="Got it" onPress={close} />;
  return (
    <Exhibit title="Sheets">
      {SHEETS.map((kind) => (
        <View key={kind}>
          <Button label={kind} onPress={() => setShown(kind)} size="compact" />
          <Sheet footer={footer} kind={kind} label="Rules" onClose={close} title="Rules" visible={shown === kind}>
            {kind === "full" ? (
              <Page onBack={close} title="Rules">
                {words}
              </Page>
            ) : (
              words
            )}
          </Sheet>
        </View>
      ))}
    </Exhibit>
  );
}

const styles = StyleSheet.create({
  kit: { flexBasis: "auto", gap: 24 },
  window: { height: 300, borderWidth: StyleSheet.hairlineWidth },
  card: { width: CARD_WIDTH },
});
