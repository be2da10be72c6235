/*
 * Shows the cards of the design system with fixed content: in several variants, as a preview,
 * pressable, loading and with addresses. Each exported function is one example, and `say` is given
 * its texts in English, Chinese and Malay. The handlers are empty, so a press or a close changes
 * nothing in the example.
 */
import { Badge } from "../badges/Badge.tsx";
import { LinkButton } from "../buttons/LinkButton.tsx";
import { SolidButton } from "../buttons/SolidButton.tsx";
import { useSay } from "../gallery/useSay.ts";
import { Text } from "../typography/Text.tsx";
import { AddressCard } from "./AddressCard.tsx";
import { AddressesContainer } from "./AddressesContainer.tsx";
import { Card, type CardProps } from "./Card.tsx";

/**
 * Looks draws these with the same content, so that the variants can be compared.
 * "whatsapp-preview" has an example of its own below.
 */
const VARIANTS: CardProps["variant"][] = ["simple", "section", "side-media", "top-media"];

/**
 * Header, action, picture, close button and footer are all given at once, to show how a variant
 * arranges them together.
 */
export function Looks() {
  const say = useSay();
  return VARIANTS.map((variant) => (
    <Card
      key={variant}
      variant={variant}
      header={say("Grand opening", "盛大开业", "Pembukaan rasmi")}
      headerAction={<Badge preset="new" label={say("New", "新", "Baharu")} />}
      mediaSlot={<Picture />}
      onClose={() => {}}
      solidIconColor="light"
      footer={
        <>
          <Text $colorTheme="subtle">
            {say("Sent to 214 customers", "已发送给 214 位顾客", "Dihantar kepada 214 pelanggan")}
          </Text>
          <SolidButton $size="small">{say("Send again", "再次发送", "Hantar semula")}</SolidButton>
        </>
      }
    >
      {say(
        "Twenty percent off every colour service until the end of May.",
        "五月底前，所有染发服务八折优惠。",
        "Diskaun dua puluh peratus untuk semua servis warna rambut sehingga akhir Mei.",
      )}
    </Card>
  ));
}

/**
 * The content brings its own padding and background, unlike the plain text in the other examples.
 */
export function WhatsappPreview() {
  const say = useSay();
  return (
    <Card
      variant="whatsapp-preview"
      header={say("What customers see", "顾客看到的内容", "Paparan pelanggan")}
    >
      <div style={{ padding: 24, background: "var(--color-background-neutral-default)" }}>
        {say("See you on Friday at 3:30 PM!", "星期五下午 3:30 见！", "Jumpa pada Jumaat, 3:30 petang!")}
      </div>
    </Card>
  );
}

/**
 * Puts a button inside a card that can itself be pressed. A press on the inner one must not count
 * as a press on the card.
 */
export function Pressable() {
  const say = useSay();
  return (
    <Card header={say("Invite your team", "邀请团队成员", "Jemput pasukan anda")} onPress={() => {}}>
      <Text>
        {say("They see their own bookings.", "他们可以看到自己的预约。", "Mereka melihat tempahan sendiri.")}
      </Text>
      <LinkButton $removePaddings>{say("Not now", "以后再说", "Bukan sekarang")}</LinkButton>
    </Card>
  );
}

/**
 * A loading card needs neither header nor content. The second one comes out at 60 + 2 * 16 = 92
 * px, as the section variant adds its space to the estimated height.
 */
export function Loading() {
  return (
    <>
      <Card isLoading />
      <Card isLoading variant="section" estimatedHeight={60} />
    </>
  );
}

export function Addresses() {
  const say = useSay();
  // The blank address2 and the missing province and country are left out, so the card reads "12
  // Jalan Telawi 3, Kuala Lumpur, 59100".
  const address = {
    address1: "12 Jalan Telawi 3",
    address2: "  ",
    city: "Kuala Lumpur",
    postalCode: "59100",
  };
  // The second card has no address, which shows a header above an empty line.
  return (
    <AddressesContainer>
      <AddressCard header={say("Billing address", "账单地址", "Alamat bil")} address={address} />
      <AddressCard header={say("Delivery address", "送货地址", "Alamat penghantaran")} />
    </AddressesContainer>
  );
}

/**
 * Drawn with a gradient, so that the gallery needs no image file.
 */
function Picture() {
  return (
    <div
      style={{
        height: 120,
        borderRadius: 8,
        background: "linear-gradient(45deg, var(--color-brand-purple), var(--color-brand-green))",
      }}
    />
  );
}
