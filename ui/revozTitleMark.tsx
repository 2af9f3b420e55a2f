import Svg, { Path } from "react-native-svg";

import { type Surface, useRevozTone } from "./tones";

/** A sparkle after a screen's title. */
export function RevozTitleMark({ large = false, surface }: { large?: boolean; surface?: Surface }) {
  const { accentInk } = useRevozTone(surface);
  const size = large ? 20 : 14;
  return (
    <Svg aria-hidden height={size} viewBox="-12 -12 24 24" width={size}>
      <Path d="M0 -12Q2 -2 12 0Q2 2 0 12Q-2 2 -12 0Q-2 -2 0 -12Z" fill={accentInk} />
    </Svg>
  );
}
