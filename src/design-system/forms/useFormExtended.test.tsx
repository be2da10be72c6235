import { useForm } from "react-hook-form";
import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import { useFormExtended } from "./useFormExtended.ts";

test("a form can be sent once as it is, then only with valid changes, and given up while it has any", async () => {
  const { result, act } = await renderHook(() => {
    const form = useForm({ defaultValues: { name: "Ann" }, mode: "onChange" });
    return { ...form, ...useFormExtended(form) };
  });
  const readButtons = () => [result.current.isCancelDisabled, result.current.isSubmitDisabled];
  result.current.register("name", { required: true });
  expect(readButtons()).toEqual([true, false]);
  await act(() => result.current.handleSubmit(() => {})());
  expect(readButtons()).toEqual([true, true]);
  const type = (name: string) =>
    act(() => result.current.setValue("name", name, { shouldDirty: true, shouldValidate: true }));
  await type("Bea");
  expect(readButtons()).toEqual([false, false]);
  await type("");
  expect(readButtons()).toEqual([false, true]);
});
