import { AndroidConfig, type ConfigPlugin, withAndroidManifest } from "expo/config-plugins";

const NAME = "app.notifee.core.NotificationReceiverActivity";

/** Takes the answers to the app's notices from the app's notices alone: its library lets every other app send one, too. */
const withClosedNotices: ConfigPlugin = (config) =>
  withAndroidManifest(config, (project) => {
    const manifest = AndroidConfig.Manifest.ensureToolsAvailable(project.modResults);
    const application = AndroidConfig.Manifest.getMainApplicationOrThrow(manifest);
    application.activity = [
      // A project that is made again keeps its manifest.
      ...(application.activity ?? []).filter(({ $ }) => $["android:name"] !== NAME),
      {
        $: {
          "android:name": NAME,
          "android:exported": "false",
          "tools:replace": "android:exported",
        },
      },
    ];
    return project;
  });

export default withClosedNotices;
