import { volumeAt, volumeLine } from "./soundscape";

const rain = { uri: "rain", volume: 0.8 };
const fan = { uri: "fan", volume: 0.5 };
const phases = [
  { layers: [rain], minutes: 10 },
  { layers: [fan, rain], minutes: 10 },
];

test.each([
  ["rain", 0, true, 0.8],
  ["rain", 15, true, 0.8],
  ["rain", 17.5, true, 0.4],
  ["rain", 17.5, false, 0.8],
  ["rain", 20, true, 0],
  ["fan", 9.9, true, 0],
  ["fan", 10 + 0.5 / 60, true, 0.25],
  ["fan", 11, true, 0.5],
])("%s after %d minutes, fading out: %s", (uri, minutes, fadeOut, volume) => {
  expect(volumeAt(volumeLine({ phases, fadeOut, offsetMs: 0 }, uri), minutes * 60_000)).toBeCloseTo(volume, 5);
});
