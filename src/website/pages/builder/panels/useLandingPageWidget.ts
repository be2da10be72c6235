import { useFormContext, useWatch } from "react-hook-form";
import type { LandingPageWidgetData } from "../../../../../contracts/records/LandingPageWidget.ts";
import type { MiniprogramSettingsFormValues } from "../state/miniprogramSettingsSchema.ts";
import { readWidget, type SingleWidgetType, writeWidget } from "./landingPageWidgets.ts";

/** One section of the landing page in the builder's form. */
export function useLandingPageWidget<Type extends SingleWidgetType>(type: Type) {
  type Data = LandingPageWidgetData[Type];
  const { control, getValues, setValue } = useFormContext<MiniprogramSettingsFormValues>();
  const widgets = useWatch({ control, name: "landingPageWidgets" });

  /** Gets the data as it is at this moment, after whatever was done meanwhile. */
  function changeData(change: (data: Partial<Data>) => Data): void {
    const current = getValues("landingPageWidgets");
    const next = writeWidget(current, type, change(readWidget(current, type) ?? {}));
    setValue("landingPageWidgets", next, { shouldDirty: true, shouldValidate: true });
  }

  return { data: (readWidget(widgets, type) ?? {}) as Partial<Data>, changeData };
}
