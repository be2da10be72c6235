export function CustomerDetailsPage() {
  return null;
}
