import { healthData } from "./platform";

export { healthData };

export const healthIntegrationEnabled = healthData.integrationEnabled;
