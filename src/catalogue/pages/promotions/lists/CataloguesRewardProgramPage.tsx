/*
 * Sets up the reward program list by handing one descriptive record to the shared
 * CatalogueListPage. Unlike discounts and vouchers, programs bring their own columns and card,
 * because they have a program id to show and descriptions that go through an HTML formatter.
 */
import { CATALOGUE_TYPE } from "../../../../../contracts/catalogue.ts";
import type { RewardProgram } from "../../../../../contracts/records/RewardProgram.ts";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { formatHtmlString } from "../../../../core/values/htmlTexts.ts";
import { LinkCell } from "../../../../design-system/collection/cells/LinkCell.tsx";
import { PROGRAM_LIST } from "../../../records/useRewardPrograms.ts";
import { CatalogueCardContent } from "../../../widgets/CatalogueCardContent.tsx";
import type { CatalogueList } from "../../list/CatalogueList.ts";
import { CatalogueListPage } from "../../list/CatalogueListPage.tsx";
import { descriptionColumn, nameColumn, statusColumn, toColumns } from "../../list/catalogueColumns.tsx";

export const CataloguesRewardProgramPage = () => <CatalogueListPage kind={PROGRAMS} />;

/**
 * Read when the page renders, so it can stand below the component. With hasTags off, neither the
 * columns nor the card below deal with tags.
 */
const PROGRAMS: CatalogueList<RewardProgram> = {
  held: PROGRAM_LIST,
  type: CATALOGUE_TYPE.REWARD_PROGRAM,
  href: ROUTES.CATALOGUES_REWARD_PROGRAM,
  createHref: ROUTES.CATALOGUES_REWARD_PROGRAM_CREATE,
  // Spelt as devices have stored it.
  tableId: "tessaro-catalogue-rewward-program",
  iconName: "rewardPts",
  i18nTitle: "RewardProgram",
  i18nOne: "RewardProgram",
  i18nMany: "programs",
  i18nSearch: "SearchRewardProgram...",
  i18nEmptyField: "Program",
  hasTags: false,
  // The whole sentence is one translation key here, with no noun to fill in.
  nameCreation: (t) => t("CreateNewProgram"),
  buildColumns: (tools) =>
    toColumns(tools, [
      {
        id: "reference",
        i18nHeader: "ProgramId",
        iconName: "id",
        read: tools.idOf,
        // An empty programId becomes a dash just as a missing one does, so the link keeps a
        // visible label.
        cell: ({ item }) => <LinkCell href={tools.linkOf(item)} label={item.programId || "-"} />,
      },
      nameColumn(tools, "rewardPts"),
      descriptionColumn(),
      statusColumn(),
    ]),
  // The card turns the description into display text with formatHtmlString before passing it on,
  // and an empty name shows as a dash.
  renderCard: ({ name, status, description }, options) => (
    <CatalogueCardContent
      name={name || "-"}
      status={status}
      description={formatHtmlString(description)}
      options={options}
    />
  ),
};
