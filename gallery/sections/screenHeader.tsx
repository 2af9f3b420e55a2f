import { ShareKey } from "@/ui/iconKey";
import { PreviewBanner, ScreenHeader } from "@/ui/screenHeader";

import { Exhibit } from "../exhibit";

export default function ScreenHeaderSection() {
  return (
    <Exhibit title="With a title, with a long one and a key, without one, and the preview banner" row={false}>
      <ScreenHeader back title="Account" />
      <ScreenHeader back title="あなたの睡眠の記録とおやすみ前の習慣について" right={<ShareKey />} />
      <ScreenHeader />
      <PreviewBanner copy="These nights are examples. Yours show here after your first one." />
    </Exhibit>
  );
}
