import { mkdir, writeFile } from "node:fs/promises";
import path from "node:path";

import { AndroidConfig, type ConfigPlugin, withAndroidManifest, withDangerousMod } from "expo/config-plugins";

const NAME = "PrivacyActivity";
const ALIAS = "ViewPermissionUsageActivity";

/** A phone may have no browser: then the next address opens. */
const source = (applicationId: string, addresses: readonly string[]) => `package ${applicationId}

import android.app.Activity
import android.content.ActivityNotFoundException
import android.content.Intent
import android.net.Uri
import android.os.Bundle

class ${NAME} : Activity() {
  override fun onCreate(savedInstanceState: Bundle?) {
    super.onCreate(savedInstanceState)
    listOf(${addresses.map((address) => JSON.stringify(address)).join(", ")}).any { opens(it) }
    finish()
  }

  private fun opens(address: String): Boolean {
    try {
      startActivity(Intent(Intent.ACTION_VIEW, Uri.parse(address)))
      return true
    } catch (missing: ActivityNotFoundException) {
      return false
    }
  }
}
`;

/** A project that is made again keeps its manifest. */
const without = <T extends { $?: { "android:name": string } }>(entries: readonly T[] | undefined, name: string) =>
  (entries ?? []).filter(({ $ }) => $?.["android:name"] !== name);

const filter = (action: string, category?: string) => ({
  action: [{ $: { "android:name": action } }],
  ...(category && { category: [{ $: { "android:name": category } }] }),
});

/** Health Connect links to the app's privacy policy, through one intent up to Android 13 and another one since. */
const withPrivacyLinks: ConfigPlugin<readonly string[]> = (config, addresses) => {
  const withActivity = withAndroidManifest(config, (project) => {
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(project.modResults);
    application.activity = [
      ...without(application.activity, `.${NAME}`),
      {
        $: {
          "android:name": `.${NAME}`,
          "android:exported": "true",
          "android:theme": "@android:style/Theme.NoDisplay",
        },
        "intent-filter": [filter("androidx.health.ACTION_SHOW_PERMISSIONS_RATIONALE")],
      },
    ];
    application["activity-alias"] = [
      ...without(application["activity-alias"], ALIAS),
      {
        $: {
          "android:name": ALIAS,
          "android:exported": "true",
          "android:targetActivity": `.${NAME}`,
          "android:permission": "android.permission.START_VIEW_PERMISSION_USAGE",
        },
        "intent-filter": [
          filter("android.intent.action.VIEW_PERMISSION_USAGE", "android.intent.category.HEALTH_PERMISSIONS"),
        ],
      },
    ];
    return project;
  });
  return withDangerousMod(withActivity, [
    "android",
    async (project) => {
      const applicationId = AndroidConfig.Package.getPackage(project) ?? "";
      const folder = path.join(
        project.modRequest.platformProjectRoot,
        "app/src/main/java",
        ...applicationId.split("."),
      );
      await mkdir(folder, { recursive: true });
      await writeFile(path.join(folder, `${NAME}.kt`), source(applicationId, addresses));
      return project;
    },
  ]);
};

export default withPrivacyLinks;
