// Ticking the steps of the getting-started guide, and hiding it.
import { useMutation, useQueryClient } from "@tanstack/react-query";
import type { UserState, UserStateChange } from "../../../contracts/services/HomeCalls.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { settleWrite } from "../../core/services/lostAnswers.ts";
import { accountApi } from "../../core/services/serviceClients.ts";
import { MissingAnswer, takeBody } from "../../core/services/takeAnswer.ts";
import { callGetUserState, type UserAddress, useUserAddress } from "./useUserState.ts";

export const callSaveUserState = (address: UserAddress, state: UserState) =>
  changeUserState(address, { state });

export const callCompleteOnboardingStep = (address: UserAddress, onboardingStepId: string) =>
  changeUserState(address, { operation: "completeOnboardingStep", onboardingStepId });

export const callMarkAllOnboardingStepsCompleted = (
  address: UserAddress,
  completedOnboardingSteps: string[],
) =>
  changeUserState(address, {
    operation: "markAllOnboardingStepAsCompleted",
    state: { completedOnboardingSteps },
  });

export const useCompleteOnboardingStep = () =>
  useUserStateWrite(callCompleteOnboardingStep, (state, id) => hasCompleted(state, [id]));

/**
 * The input is itself the list of ids, so hasCompleted fits without a wrapper.
 */
export const useMarkAllOnboardingStepsCompleted = () =>
  useUserStateWrite(callMarkAllOnboardingStepsCompleted, hasCompleted);

export const useHideOnboarding = () =>
  useUserStateWrite<void>(
    async (address) => {
      // The state is written whole: without the stored one, the ticked steps would be lost.
      const stored = await callGetUserState(address);
      // takeState throws when there is no stored state, and then nothing is written.
      return callSaveUserState(address, { ...takeState(stored), hideOnboarding: true });
    },
    ({ hideOnboarding }) => hideOnboarding === true,
  );

/**
 * Shared by the three hooks above. write sends the change and gives the new state; isDone tells
 * from a stored state whether the change is already in it.
 */
function useUserStateWrite<Input>(
  write: (address: UserAddress, input: Input) => Promise<UserState>,
  isDone: (state: UserState, input: Input) => boolean,
) {
  const queryClient = useQueryClient();
  const address = useUserAddress();
  const queryKey = QUERY_KEYS.userState.data(address?.businessId, address?.userId);
  return useMutation({
    // One after the other, so that the answer of an earlier tick cannot take a later one back.
    scope: { id: "user-state" },
    async mutationFn(input: Input) {
      if (address === undefined) throw new Error("Missing business or user context");
      // The second function reads the state back: it gives the state if the change has arrived,
      // and undefined if there is no state or the change is not in it.
      return settleWrite(
        () => write(address, input),
        () => callGetUserState(address).then((state) => (state && isDone(state, input) ? state : undefined)),
      );
    },
    async onSuccess(state) {
      // A read that began before the write could otherwise put the old state over the new one.
      await queryClient.cancelQueries({ queryKey });
      // The answer goes straight into the cache under the key that useUserState reads, so a tick
      // shows without another request.
      queryClient.setQueryData(queryKey, state);
      // Marks the state as stale without asking for it now; a later use may read it again.
      void queryClient.invalidateQueries({ queryKey, refetchType: "none" });
    },
  });
}

/**
 * An answer without a state counts as a failure, since the result goes into the cache as it is.
 */
async function changeUserState(path: UserAddress, body: UserStateChange): Promise<UserState> {
  const headers = await getAuthHeaders();
  const call = accountApi.POST("/b/{businessId}/user/{userId}/state", { params: { path }, body, headers });
  return takeState((await takeBody(call)).state);
}

function takeState(state: UserState | undefined): UserState {
  if (!state) throw new MissingAnswer("The service has answered without the user's state");
  return state;
}

/**
 * A missing list counts as empty. With a and b done, [a] gives true and [a, c] gives false; an
 * empty list of ids gives true.
 */
const hasCompleted = ({ completedOnboardingSteps = [] }: UserState, ids: string[]) =>
  ids.every((id) => completedOnboardingSteps.includes(id));
