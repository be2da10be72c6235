/** Plays the push service's web client. It names nothing outside itself, so that a journey can hand it to a page. */
export function pretendPushService() {
  const onesignalId = crypto.randomUUID();
  const device = { externalId: "", isOptedIn: false, isAllowed: true };
  const OneSignal = {
    login: async (externalId: string) => void Object.assign(device, { externalId }),
    logout: async () => void Object.assign(device, { externalId: "" }),
    Notifications: {
      permission: false,
      requestPermission: async () =>
        void Object.assign(OneSignal.Notifications, { permission: device.isAllowed }),
    },
    User: {
      onesignalId,
      PushSubscription: {
        // As the local platform works it out.
        id: `subscription-${onesignalId}`,
        optIn: async () => void Object.assign(device, { isOptedIn: true }),
        optOut: async () => void Object.assign(device, { isOptedIn: false }),
      },
    },
  };
  Object.assign(globalThis, { OneSignal });
  return device;
}
