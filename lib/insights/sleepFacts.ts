/** `big` fills a fact's headline and `values` its caption; `mark` is the text of its badge. */
type Study = {
  mark: string;
  org: string;
  year: number | null;
  source: string;
  big: readonly number[];
  values: readonly (number | string)[];
};

const CHICAGO = { mark: "UC", org: "University of Chicago" };
const DIET_STUDY = { ...CHICAGO, year: 2010, source: "Nedeltcheva et al., Annals of Internal Medicine, 2010" };
const RAND_REPORT = { mark: "RAND", org: "RAND Europe", year: 2016, source: "Hafner et al., RAND Europe, 2016" };

export const FACTS = {
  fatLoss: { ...DIET_STUDY, big: [55], values: [5.5, 8.5] },
  leanLoss: { ...DIET_STUDY, big: [60], values: [5.5, 8.5] },
  appetite: {
    ...CHICAGO,
    year: 2022,
    source: "Tasali et al., JAMA Internal Medicine, 2022",
    big: [270],
    values: [1.2],
  },
  protein: {
    mark: "M",
    org: "Monash · Deakin",
    year: 2021,
    source: "Lamon et al., Physiological Reports, 2021",
    big: [18],
    values: [1],
  },
  cold: {
    mark: "UCSF",
    org: "UCSF · Carnegie Mellon",
    year: 2015,
    source: "Prather et al., Sleep, 2015",
    big: [4.2],
    values: [6],
  },
  looks: {
    mark: "KI",
    org: "Karolinska Institutet",
    year: 2017,
    source: "Sundelin et al., Royal Society Open Science, 2017",
    big: [2],
    values: [],
  },
  skin: {
    mark: "UH",
    org: "Case Medical Center",
    year: 2015,
    source: "Oyetakin-White et al., Clin. Exp. Dermatology, 2015",
    big: [30],
    values: [],
  },
  ageing: {
    mark: "UCLA",
    org: "UCLA",
    year: 2016,
    source: "Carroll et al., Brain, Behavior, and Immunity, 2016",
    big: [1],
    values: [],
  },
  workdays: { ...RAND_REPORT, big: [6], values: [6, "7–9"] },
  economy: { ...RAND_REPORT, big: [411], values: [] },
  caffeine: {
    mark: "HF",
    org: "Henry Ford · Wayne State",
    year: 2013,
    source: "Drake et al., Journal of Clinical Sleep Medicine, 2013",
    big: [1],
    values: [6, 400],
  },
  apnea: { mark: "AASM", org: "American Academy of Sleep Medicine", year: null, source: "AASM", big: [], values: [] },
} satisfies Record<string, Study>;

export type FactId = keyof typeof FACTS;
export type SleepFact = Study & { id: FactId };
