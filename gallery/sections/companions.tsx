/*
 * Shows the two companions as portraits and in their poses, then the mascot, the logo and the
 * wordmark.
 */
import { Image } from "expo-image";

import { BuddyImage, buddyPose, Logo, Mascot, type PoseName, Wordmark } from "@/ui/brand";
import { usePalette } from "@/ui/theme";

import { Exhibit } from "../exhibit";

/**
 * Sets the order of the pictures and of the names in the exhibit's title, so the two stay in step.
 */
const poses: PoseName[] = ["sleeping", "ready", "report", "trophy"];

/**
 * flatMap puts both companions next to each other at each size: rudu 22, radad 22, rudu 48 and so
 * on, eight portraits in total.
 */
export default function Companions() {
  const { text } = usePalette();
  return (
    <>
      <Exhibit title="Portraits at 22, 48, 86 and 150">
        {[22, 48, 86, 150].flatMap((size) => [
          <BuddyImage key={`rudu${size}`} id="rudu" size={size} />,
          <BuddyImage key={`radad${size}`} id="radad" size={size} />,
        ])}
      </Exhibit>
      {(["rudu", "radad"] as const).map((id) => (
        <Exhibit key={id} title={`Poses of ${id}: ${poses.join(", ")}`}>
          {poses.map((pose) => {
            // The width is fixed at 130 and the height follows from the aspect: 0.5 would give
            // 260.
            const { source, aspect } = buddyPose(pose, id);
            return (
              <Image accessibilityLabel="" key={pose} source={source} style={{ width: 130, aspectRatio: aspect }} />
            );
          })}
        </Exhibit>
      ))}
      <Exhibit title="Mascot, at rest and breathing">
        <Mascot size={130} />
        <Mascot breathe size={130} />
      </Exhibit>
      <Exhibit title="Logo and wordmark">
        <Logo color={text} />
        <Wordmark size={20} />
        <Wordmark />
      </Exhibit>
      <Exhibit title="On night" surface="night">
        <Wordmark light />
      </Exhibit>
    </>
  );
}
