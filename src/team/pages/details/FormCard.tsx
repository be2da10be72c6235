import type { ReactNode } from "react";
import { type FieldValues, FormProvider } from "react-hook-form";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { CardFormButtons } from "../../../design-system/forms/CardFormButtons.tsx";
import type { RecordForm } from "../../../design-system/forms/useRecordForm.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { FailureBanner } from "../../../design-system/toasts/FailureBanner.tsx";

export interface FormCardProps<Values extends FieldValues> {
  header: string;
  form: RecordForm<Values>;
  children: ReactNode;
}

/** A card that is saved by itself. */
export function FormCard<Values extends FieldValues>({ header, form, children }: FormCardProps<Values>) {
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  return (
    <section aria-label={header}>
      <Card
        header={header}
        headerAction={<CardFormButtons form={form} $size={isSmallScreen ? "small" : "medium"} />}
      >
        <FormProvider {...form.formMethods}>
          <Stack>
            <FailureBanner failure={form.failure} />
            {children}
          </Stack>
        </FormProvider>
      </Card>
    </section>
  );
}
