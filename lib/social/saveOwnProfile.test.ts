import { fetchSocialProfile, saveProfile } from "./api";
import { readProfile } from "./replies";
import { saveOwnProfile } from "./saveOwnProfile";

jest.mock("./api");

const MINA = { token: "t", userId: "mina", endIfExpired: () => undefined };
const held = readProfile({ profile: { id: "mina", bio: "night_owl", tags: ["focus", "student"] } });

test.each([
  [{ tags: ["focus", "student"] }, true],
  [{ tags: ["focus"] }, false],
  [{ bio: held.profile.bio }, true],
  [{ bio: "another" }, false],
])("a saved %j whose answer was lost has worked if the server holds it: %s", async (update, saved) => {
  const lost = new TypeError("Network request failed");
  jest.mocked(saveProfile).mockRejectedValue(lost);
  jest.mocked(fetchSocialProfile).mockResolvedValue(held);
  const outcome = saveOwnProfile(MINA, update as never);
  await (saved ? expect(outcome).resolves.toBe(held.profile) : expect(outcome).rejects.toBe(lost));
});
