import type { ReactNode } from "react";
import { useFormContext } from "react-hook-form";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { Card } from "../cards/Card.tsx";
import { ImageUploader } from "../files/ImageUploader.tsx";
import { Stack } from "../layout/Stack.tsx";
import { useField } from "./useField.ts";

export interface PictureCardProps {
  header: string;
  /** Of the picture's tile. */
  label: string;
  description: string;
  /** The field with the stored picture: one address, or a list of which the first shows. */
  name: string;
  /** The field in which a picked file waits until the record is saved. */
  pickedName?: string;
  /** The key of the text that refuses a file, if anything is wrong with it. */
  findFault?: (file: File) => string | undefined;
  children: ReactNode;
}

/** A record's picture beside its first fields. */
export function PictureCard({ header, children, ...picture }: PictureCardProps) {
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  return (
    <Card
      header={header}
      variant={isSmallScreen ? "top-media" : "side-media"}
      mediaSlot={<Picture {...picture} />}
    >
      <Stack>{children}</Stack>
    </Card>
  );
}

function Picture(props: Omit<PictureCardProps, "header" | "children">) {
  const { label, description, name, pickedName = "image", findFault } = props;
  const { setError, clearErrors } = useFormContext();
  const picked = useField<Record<string, File | null | undefined>>(pickedName);
  const stored = useField<Record<string, string | string[] | undefined>>(name);

  function pick(file: File | null) {
    const message = file && findFault?.(file);
    if (message) return setError(pickedName, { message });
    clearErrors(pickedName);
    picked.onChange(file ?? undefined);
  }

  return (
    <div inert={picked.isDisabled}>
      <ImageUploader
        label={label}
        description={description}
        value={picked.value}
        defaultValue={[stored.value].flat()[0]}
        onChange={pick}
        onRemove={() => stored.value && stored.onChange(undefined)}
      />
    </div>
  );
}
