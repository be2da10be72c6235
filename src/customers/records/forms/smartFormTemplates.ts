import type {
  SmartFormFieldDefinition,
  SmartFormPosition,
  SmartFormTemplate,
} from "../../../../contracts/records/SmartForm.ts";

type TemplateReference = Partial<SmartFormTemplate> | null | undefined;

/** The version that a reference names, if it names one. */
export function readTemplateVersion(template: TemplateReference): number | undefined {
  const [, written] = /#v(\d+)/.exec(template?.templateVersionId ?? "") ?? [];
  return template?.version || Number(written) || undefined;
}

/** Older answers do not know theirs, which was the only one then. */
export const isSameTemplate = (one: TemplateReference, other: TemplateReference): boolean =>
  !one ||
  !other ||
  (one.templateId === other.templateId && readTemplateVersion(one) === readTemplateVersion(other));

export const isTemplateConfigured = (template: TemplateReference): boolean =>
  Boolean(template?.s3Key || template?.templateId);

/** Where a field lies on its page. Older ones have no size. */
export function readFieldBox({ position }: SmartFormFieldDefinition): Required<SmartFormPosition> {
  const { x, y, width = 100, height = 30 } = position;
  return { x, y, width, height };
}
