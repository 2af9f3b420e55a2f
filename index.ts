// Error reporting starts before the router, so that a failure while the routes load is reported too.
import "@/lib/app/errorReporting";
import "@/native/sleepEngine/background";
import "@/native/sleepWidget/background";
import "@/native/routerEntry";
