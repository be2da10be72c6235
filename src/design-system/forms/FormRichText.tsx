import { RichTextEditor, type RichTextEditorProps } from "../editor/RichTextEditor.tsx";
import { useField } from "./useField.ts";

export type FormRichTextProps = Omit<RichTextEditorProps, "value" | "onChange" | "readonly"> & {
  /** Of the field in the form around it. */
  name: string;
};

export function FormRichText({ name, ...looks }: FormRichTextProps) {
  const { value, onChange, isDisabled } = useField<Record<string, string | undefined>>(name);
  return <RichTextEditor {...looks} value={value ?? null} onChange={onChange} readonly={isDisabled} />;
}
