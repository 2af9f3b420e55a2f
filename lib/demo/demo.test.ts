import { demoNights } from "./demoNights";
import { demoReportSummary } from "./demoRecipes";
import { demoProfile, demoSocialBoard } from "./demoSocial";

jest.mock("./demoSwitch", () => ({ DEMO_ENABLED: true }));

test("every sleeper on the sample board has a whole profile", () => {
  const { rows, you } = demoSocialBoard("following", "average");
  expect([rows.map(({ average }) => average), you?.rank]).toEqual([[91, 80], 5]);
  for (const { id } of demoSocialBoard("week").rows) {
    expect(demoProfile(id)).toMatchObject({ recipes: { count: 1 }, methods: { worked: [{ source: "trial" }] } });
  }
  expect(demoReportSummary("demo-recipe-rain").feelings).toEqual({ great: 31, better: 26, same: 14, worse: 5 });
});

test.each([
  [6, 3],
  [8, 4],
])("at %d o'clock on the 4th the newest sample night ended on day %d", (hour, day) => {
  expect(demoNights(new Date(2026, 2, 4, hour)).at(-1)?.endedAt).toBe(new Date(2026, 2, day, 7, 10).toISOString());
});
