import { expect, test, vi } from "vitest";
import { devtools } from "zustand/middleware";
import { immer } from "zustand/middleware/immer";
import { createStore } from "zustand/vanilla";
import {
  createDefaultFormSlice,
  type DefaultFormConfig,
  type DefaultFormSlice,
} from "./createDefaultFormSlice.ts";
import {
  createPageStoreBaseSlice,
  PAGE_STORE_BASE_STATE,
  type PageContext,
  type PageStoreBaseSlice,
} from "./createPageStoreBaseSlice.ts";

interface Reward {
  id?: string;
  name: string;
  points: number;
}

/** A detail page's store, made as the pages make theirs. */
const openPage = (config: DefaultFormConfig<Reward>) =>
  createStore<PageContext & PageStoreBaseSlice & DefaultFormSlice<Reward>>()(
    devtools(
      immer((set, get) => ({
        ...PAGE_STORE_BASE_STATE,
        ...createPageStoreBaseSlice({ set }),
        ...createDefaultFormSlice<Reward>({ set, get }, config),
      })),
      { enabled: false },
    ),
  ).getState;

const stamps: Reward = { id: "r1", name: "Stamps", points: 10 };

test("a form knows whether it was changed, and asks before changes are lost", () => {
  const read = openPage({ formInitial: stamps });
  const leave = vi.fn();
  read().onFormEditInit();
  read().onFormFieldUpdate("points", (points = 0) => points + 5);
  expect([read().f_state, read().f_values?.points]).toEqual(["edited", 15]);
  read().onFormDismiss(leave);
  expect([read().f_displayed_modal, leave.mock.calls]).toEqual(["unsaved_changes", []]);
  read().onFormDismissCancel();
  read().onFormFieldUpdate("points", 10);
  expect(read().f_state).toBe("editInit");
  read().onFormDismiss(leave);
  expect([leave.mock.calls.length, read().f_displayed_modal]).toEqual([1, null]);

  read().onFormFieldUpdate("name", "Points");
  read().onFormDismissContinue(undefined, leave);
  expect([read().f_state, read().f_values, leave.mock.calls.length]).toEqual(["view", stamps, 2]);
});

test("mistakes are told from the first try to save on", async () => {
  const validateInputCallback = vi.fn(({ name }: Reward) => ({
    valid: name !== "",
    errors: name ? null : { formError: "", fieldsError: { name: "NameRequired" } },
  }));
  const read = openPage({ create: true, formInitial: stamps, validateInputCallback });
  read().onFormFieldUpdate("name", "");
  expect(validateInputCallback).not.toHaveBeenCalled();
  await read().onSubmit(() => Promise.reject(new Error("The name is missing")));
  expect(read()).toMatchObject({ f_state: "edited", f_errorMessages: { formError: "The name is missing" } });
  read().onFormFieldUpdate("points", 1);
  expect(read()).toMatchObject({
    f_valid: false,
    f_errorMessages: { fieldsError: { name: "NameRequired" } },
  });
  await read().onSubmit(async () => null);
  expect([read().f_state, read().f_create]).toEqual(["edited", true]);
  await read().onSubmit(async (reward) => ({ ...reward, id: "r2" }));
  expect(read()).toMatchObject({
    f_state: "view",
    f_create: false,
    f_errorMessages: null,
    f_initial: { id: "r2" },
  });
});

test("one press saves once, and what is typed meanwhile stays", async () => {
  const read = openPage({ create: true, formInitial: { name: "Stamps", points: 10 } });
  const save = vi.fn(async (reward: Reward) => {
    read().onFormFieldUpdate("points", 12);
    return { ...reward, id: "r1" };
  });
  await Promise.all([read().onSubmit(save), read().onSubmit(save)]);
  expect(save).toHaveBeenCalledOnce();
  expect(read()).toMatchObject({ f_state: "edited", f_values: { ...stamps, points: 12 }, f_initial: stamps });
});

test("a detail page keeps the first of two toasts with one id", () => {
  const read = openPage({});
  read().onAddNotifications({ toastId: "saved", title: "First" });
  read().onAddNotifications({ toastId: "saved", title: "Second" });
  expect(read().notifications).toEqual([{ toastId: "saved", title: "First" }]);
  read().onNotificationsDismissed("saved");
  read().onBusinessUpdated({ businessId: "b", name: "Orvella" });
  expect([read().notifications, read().business?.businessId]).toEqual([[], "b"]);
});
