/*
 * Lays the brochure out for wide screens, with the screenshots on one side, the offer on the other
 * and the details below both. The button that starts the sign-up is replaced in place by the form,
 * without covering anything. Whether the form is open comes from the page, so a form opened in the
 * phone layout is still open after a switch to this one.
 */
import { useTranslation } from "react-i18next";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { Link } from "../../../design-system/links/Link.tsx";
import { ImageCarousel } from "../../../design-system/media/ImageCarousel.tsx";
import { AuthTopBar } from "../../widgets/AuthTopBar.tsx";
import { CardPage } from "../../widgets/CardPage.tsx";
import { BROCHURE_SCREENSHOTS } from "./BROCHURE_SCREENSHOTS.ts";
import { BrochureDetails } from "./BrochureDetails.tsx";
import styles from "./BrochureLargeLayout.module.css";
import type { BrochureLayoutProps } from "./BrochureLayoutProps.ts";
import { BrochureLinks } from "./BrochureLinks.tsx";
import { BrochureProduct } from "./BrochureProduct.tsx";
import { BrochureSignupForm } from "./BrochureSignupForm.tsx";

/**
 * Here the form is only ever opened: with nothing covered there is no backdrop to close it, and
 * setFormOpen is called with true alone.
 */
export function BrochureLargeLayout({ isFormOpen, setFormOpen }: BrochureLayoutProps) {
  const { t } = useTranslation();
  return (
    <CardPage isWide topBar={<AuthTopBar large />}>
      <div className={styles.halves}>
        <ImageCarousel showThumbnails hasBorderRadius aspectRatio="4/3" images={BROCHURE_SCREENSHOTS} />
        <div className={styles.offer}>
          <BrochureProduct />
          <BrochureLinks />
          {isFormOpen ? (
            <BrochureSignupForm />
          ) : (
            <SolidButton $color="brand" onPress={() => setFormOpen(true)}>
              {t("BrochureGetStarted")}
            </SolidButton>
          )}
          <Link size="small" href={ROUTES.AUTH_SIGN_IN}>
            {t("AlreadyHaveAccount")}
          </Link>
        </div>
      </div>
      <BrochureDetails />
    </CardPage>
  );
}
