import alarms from "react-native-notify-kit";

// The library starts the app's code for every alarm, also while no screen is open, and complains when nobody listens.
alarms.onBackgroundEvent(async () => undefined);
