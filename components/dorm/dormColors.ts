/** The light lilac of the night's ink, see-through. */
export const faint = (opacity: number) => `rgba(240,237,245,${opacity})`;

export const DormColor = {
  room: "#221E30",
  tile: "#3B2B58",
  good: "#7FE0A8",
  goodSoft: "rgba(127,224,168,0.18)",
  mint: "#9ED9B8",
  pink: "#F6B6C8",
  inBed: "#2A2440",
  done: "#2E9E6B",
  doneSoft: "rgba(46,158,107,0.14)",
} as const;
