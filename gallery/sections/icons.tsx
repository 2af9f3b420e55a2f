/*
 * Lists the icons by key, then shows one or two of them bare, selected, tinted, on chips and on
 * discs. The first exhibit is read from the Icons table, so a new icon joins it unasked, and it
 * ends with an icon given as a pair of iOS and Android names instead of a key.
 */
import { AppIcon, type IconName, Icons } from "@/ui/appIcon";

import { Exhibit } from "../exhibit";

/**
 * Object.keys is typed as string[], so the cast restores the key type that the name prop needs.
 */
const names = Object.keys(Icons) as IconName[];

export default function IconsSection() {
  return (
    <>
      <Exhibit title="All, by key">
        {names.map((name) => (
          <AppIcon key={name} name={name} size={24} accessibilityLabel={name} />
        ))}
        <AppIcon name={{ ios: "globe", android: "language" }} size={24} accessibilityLabel="language" />
      </Exhibit>
      <Exhibit title="Bare, selected, tinted">
        <AppIcon name="home" />
        <AppIcon name="home" selected />
        <AppIcon name="streak" color="#E2A93B" />
      </Exhibit>
      <Exhibit title="On a chip of each size">
        <AppIcon name="night" frame="chip" size={16} />
        <AppIcon name="night" frame="chip" size={20} />
        <AppIcon name="night" frame="chip" size={24} />
        <AppIcon name="night" frame="chip" size={28} />
      </Exhibit>
      <Exhibit title="On a disc, by night" surface="night">
        <AppIcon name="bell" frame="disc" surface="night" />
        <AppIcon name="bell" frame="disc" discSize={56} size={28} surface="night" />
      </Exhibit>
      <Exhibit title="On a disc, by day" surface="day">
        <AppIcon name="bell" frame="disc" surface="day" />
        <AppIcon name="bell" frame="disc" discSize={56} size={28} surface="day" />
      </Exhibit>
    </>
  );
}
