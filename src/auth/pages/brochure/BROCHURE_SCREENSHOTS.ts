/** Made by tools/brochure.ts, the same for every language. */
export const BROCHURE_SCREENSHOTS = [
  { src: "/illustrations/brochure/en/1.jpg", alt: "Orvella Dashboard" },
  { src: "/illustrations/brochure/en/2.jpg", alt: "Appointment Booking" },
  { src: "/illustrations/brochure/en/3.jpg", alt: "POS Checkout" },
  { src: "/illustrations/brochure/en/4.jpg", alt: "Feature overview" },
  { src: "/illustrations/brochure/en/5.jpg", alt: "More features" },
];
