import { Patter } from "./patter";
import { SOUND_KINDS, type SoundKind } from "./soundKinds";

const sharesOf = (kind: SoundKind) => Float32Array.from(SOUND_KINDS, (other) => (other === kind ? 0.95 : 0.01));

/** Which of the sounds, so many seconds apart, are more than drops. */
function heard(kind: SoundKind, prominence: number, everySeconds: number, count = 30): boolean[] {
  const patter = new Patter();
  return Array.from({ length: count }, (_, i) =>
    patter.standsOut(prominence, (60 + i * everySeconds) * 1_000, sharesOf(kind)),
  );
}

it("takes faint sounds by the dozen for rain, but neither rare nor distinct ones nor faint snores", () => {
  expect(heard("noise", 10, 3).slice(4)).not.toContain(true);
  expect(heard("noise", 10, 60)).not.toContain(false);
  expect(heard("noise", 30, 3)).not.toContain(false);
  expect(heard("snore", 5, 4)).not.toContain(false);
});
