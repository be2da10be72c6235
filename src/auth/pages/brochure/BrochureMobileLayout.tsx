/*
 * Lays the brochure out for phones as one scrolling column, with a bar beneath it that holds the
 * button to get started. Pressing the button expands the bar into the sign-up form and puts a
 * backdrop over the content, and pressing the backdrop closes it again. The open state belongs to
 * the page and the typed values to the auth store, so this component can be unmounted without
 * losing either. The language comes from the address or the saved preference, and the select in
 * the footer changes both.
 */
import clsx from "clsx";
import { useTranslation } from "react-i18next";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { LogoText } from "../../../design-system/display/LogoText.tsx";
import { ScrollableLoginContainer } from "../../../design-system/display/pageBodies/ScrollableLoginContainer.tsx";
import { Frame } from "../../../design-system/frames/Frame.tsx";
import { Link } from "../../../design-system/links/Link.tsx";
import { ImageCarousel } from "../../../design-system/media/ImageCarousel.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { BROCHURE_SCREENSHOTS } from "./BROCHURE_SCREENSHOTS.ts";
import { BrochureDetails } from "./BrochureDetails.tsx";
import { BrochureLanguageSelect } from "./BrochureLanguageSelect.tsx";
import type { BrochureLayoutProps } from "./BrochureLayoutProps.ts";
import { BrochureLinks } from "./BrochureLinks.tsx";
import styles from "./BrochureMobileLayout.module.css";
import { BrochureProduct } from "./BrochureProduct.tsx";
import { BrochureSignupForm } from "./BrochureSignupForm.tsx";
import { useBrochureLanguage } from "./useBrochureLanguage.ts";

/** The way to sign up stays at the foot of the screen while people read. */
export function BrochureMobileLayout({ isFormOpen, setFormOpen }: BrochureLayoutProps) {
  const { t } = useTranslation();
  const { currentLocale, switchLanguage } = useBrochureLanguage();
  // The content, the backdrop and the bar are siblings for a reason. While the form is open, inert
  // takes the content out of reach of pointer, keyboard and screen readers, and it would do the
  // same to the form or the backdrop if they stood inside main. The backdrop is a real button with
  // a label, so it can be reached and pressed without a pointer. Closing removes the form from the
  // tree, and opening it again fills it from the store.
  return (
    <Frame className={styles.frame}>
      <main className={styles.content} inert={isFormOpen}>
        <div className={styles.signIn}>
          <Text $preset="pSmall">{t("AlreadyHaveAccount")}</Text>
          <Link size="small" href={ROUTES.AUTH_SIGN_IN}>
            {t("Login")}
          </Link>
        </div>
        <ScrollableLoginContainer className={styles.scroll}>
          <ImageCarousel showThumbnails aspectRatio="4/3" images={BROCHURE_SCREENSHOTS} />
          <BrochureProduct />
          <Text $preset="h4" role="heading" aria-level={2}>
            {t("BrochureLearnMore")}
          </Text>
          <BrochureLinks />
          <BrochureDetails />
          <footer className={styles.footer}>
            <BrochureLanguageSelect currentLocale={currentLocale} onSwitch={switchLanguage} />
            <Text $preset="subtitle" $colorTheme="subtle">
              {t("BrochureLegalLine", { year: new Date().getFullYear() })}
            </Text>
          </footer>
        </ScrollableLoginContainer>
      </main>
      {isFormOpen && (
        <button
          type="button"
          className={styles.backdrop}
          aria-label={t("Close")}
          onClick={() => setFormOpen(false)}
        />
      )}
      <div className={clsx(styles.bar, isFormOpen && styles.expanded)}>
        <LogoText size="s" />
        {isFormOpen ? (
          <BrochureSignupForm />
        ) : (
          <SolidButton $color="brand" onPress={() => setFormOpen(true)}>
            {t("BrochureGetStarted")}
          </SolidButton>
        )}
      </div>
    </Frame>
  );
}
