import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { ImageUploader } from "../../../design-system/files/ImageUploader.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";

export interface PictureCardProps {
  header: string;
  /** Of the picture's tile. */
  label: string;
  /** The field with the stored picture: one address, or a list of which the first shows. */
  name: "imageUrl" | "imageUrls";
  children: ReactNode;
}

/** A record's picture beside its first fields. A picked file waits in the field `image` until the record is saved. */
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

function Picture({ label, name }: Pick<PictureCardProps, "label" | "name">) {
  const { t } = useTranslation();
  const picked = useField<{ image?: File | null }, "image">("image");
  const stored = useField<Partial<Record<typeof name, string | string[]>>, typeof name>(name);
  return (
    <div inert={picked.isDisabled}>
      <ImageUploader
        label={label}
        description={t("CatalogueImageSizeRestriction")}
        value={picked.value}
        defaultValue={[stored.value].flat()[0]}
        onChange={(file) => picked.onChange(file ?? undefined)}
        onRemove={() => stored.value && stored.onChange(undefined)}
      />
    </div>
  );
}
