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

/** A card that is saved by itself. A phone has no room for the buttons beside the title. */
export function FormCard<Values extends FieldValues>({ header, form, children }: FormCardProps<Values>) {
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const buttons = <CardFormButtons form={form} />;
  return (
    <section aria-label={header}>
      <Card header={header} headerAction={!isSmallScreen && buttons} footer={isSmallScreen && buttons}>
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
