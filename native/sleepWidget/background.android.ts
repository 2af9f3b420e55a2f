// The entry loads this: a widget is drawn by the app's code, also while no screen of the app is open.
import ".";
