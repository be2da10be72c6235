import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import { useClonedValuesForm } from "./useClonedValuesForm.ts";

interface Member {
  name: string;
  branches: { branchId: string }[];
}

const createMember = (name: string): Member =>
  Object.freeze({ name, branches: Object.freeze([Object.freeze({ branchId: "kl" })]) as Member["branches"] });

test.each(["values", "defaultValues"])(
  "what a form is given as its %s or later never changes",
  async (option) => {
    const [first, next] = [createMember("Aisyah"), createMember("Wei Ling")];
    const { result, act } = await renderHook(() => useClonedValuesForm<Member>({ [option]: first }));
    const form = result.current;

    async function edit() {
      await act(() => form.setValue("branches.0.branchId", "penang"));
      form.getValues("branches").push({ branchId: "ipoh" });
      expect(form.getValues("branches")).toEqual([{ branchId: "penang" }, { branchId: "ipoh" }]);
    }

    await edit();
    await act(() => form.reset(next));
    await edit();
    await act(() => form.setValue("branches", next.branches));
    await edit();
    expect([first, next].map(({ branches }) => branches)).toEqual([
      [{ branchId: "kl" }],
      [{ branchId: "kl" }],
    ]);
  },
);
