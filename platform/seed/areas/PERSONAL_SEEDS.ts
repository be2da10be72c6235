/*
 * Stores how one demo user is notified: by e-mail and on two subscribed devices, a phone and a
 * browser. Everything goes into a single record under the business and user ids.
 */
import type { RecordStore } from "../../RecordStore.ts";
import { notificationSettingsOf } from "../../services/personalCalls.ts";
import { DEMO_BUSINESS_ID } from "../demo/DEMO_BUSINESS.ts";
import type { AreaSeeds } from "./AreaSeeds.ts";

/**
 * In seconds, like the time that a seed is given.
 */
const HOUR = 3600;

export const PERSONAL_SEEDS: AreaSeeds = { demo: { "owner's devices": seedOwnersDevices } };

function seedOwnersDevices(store: RecordStore, now: number): void {
  // The user's id is both the key and a field, and the two must agree. Last activity is counted
  // from the time of seeding, so the phone was active an hour ago and the browser 26 hours ago, on
  // the day before.
  notificationSettingsOf(store).put(DEMO_BUSINESS_ID, "aisyah", {
    businessId: DEMO_BUSINESS_ID,
    userId: "aisyah",
    emailNotification: true,
    emailNotificationAddress: "aisyah@orvella.example",
    oneSignalSubscriptions: [
      {
        subscriptionId: "subscription-aisyahs-phone",
        isSubscribed: true,
        platform: "native",
        deviceType: "ios",
        deviceName: "Aisyah's iPhone",
        deviceModel: "iPhone 15",
        lastActive: now - HOUR,
      },
      {
        subscriptionId: "subscription-front-desk",
        isSubscribed: true,
        platform: "web",
        deviceType: "web",
        deviceModel: "MacIntel",
        lastActive: now - 26 * HOUR,
      },
    ],
  });
}
