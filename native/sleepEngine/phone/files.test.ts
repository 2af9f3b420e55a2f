import { files } from "./files";

const mockDisk = new Map<string, string>();
let mockDies = false;

jest.mock("expo-file-system", () => ({
  Paths: {},
  Directory: class {
    exists = true;
    create = () => undefined;
    list = () => [...mockDisk.keys()].map((name) => ({ name }));
  },
  File: class {
    name: string;
    constructor(_folder: unknown, name: string) {
      this.name = name;
    }
    get exists() {
      return mockDisk.has(this.name);
    }
    text = async () => mockDisk.get(this.name);
    write = (content: string) => void mockDisk.set(this.name, content);
    delete = () => void mockDisk.delete(this.name);
    moveSync({ name }: { name: string }) {
      mockDisk.delete(name);
      if (mockDies) throw new Error("The app was killed.");
      mockDisk.set(name, mockDisk.get(this.name)!);
      this.delete();
    }
  },
}));

test("a night outlives an app that is killed while it writes", async () => {
  await files.write("night.1", "an hour");
  mockDies = true;
  await expect(files.write("night.1", "two hours")).rejects.toThrow();
  expect([await files.names(), await files.text("night.1")]).toEqual([["night.1"], "two hours"]);
  await files.remove(["night.1"]);
  expect(mockDisk.size).toBe(0);
});
