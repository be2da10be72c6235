// What only the home page asks of the bookings service and the account service.

/** In Unix seconds; both ends belong to the window. */
export interface CapacityRequest {
  fromDate: number;
  toDate: number;
  granularity: "hour" | "day";
}

/** The hours that can be booked, and those that are, in the day or hour that begins at `timestamp`. */
export interface Capacity {
  timestamp: number;
  totalCapacity: number;
  occupied: number;
}

export interface CapacityCalls {
  "/b/{businessId}/branch/{branchId}/bookings/capacity": {
    post: { body: CapacityRequest; answer: { result?: Partial<Capacity>[] } };
  };
}

/** Of one member in one business. */
export interface UserState {
  completedOnboardingSteps?: string[];
  hideOnboarding?: boolean;
  [other: string]: unknown;
}

export type UserStateChange =
  | { operation?: undefined; state: UserState }
  | { operation: "completeOnboardingStep"; onboardingStepId: string }
  | { operation: "markAllOnboardingStepAsCompleted"; state: { completedOnboardingSteps: string[] } };

export interface UserStateCalls {
  "/b/{businessId}/user/{userId}/state": {
    get: { answer: { state?: UserState } };
    post: { body: UserStateChange; answer: { state?: UserState } };
  };
}
