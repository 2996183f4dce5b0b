import { OpenURL } from "../device/links";

/** The outside address behind a news item. */
interface Linked {
  RedirectionLink: string;
}

/** Whether an item leads to a web page; no other address gets a button. */
export const hasLink = ({ RedirectionLink }: Linked) => /^https?:\/\//i.test(RedirectionLink);

export async function ACT_AnnouncementRedirect({ RedirectionLink }: Linked): Promise<void> {
  if (RedirectionLink.trim()) await OpenURL(RedirectionLink);
}

export const ACT_CampaignRedirect = ACT_AnnouncementRedirect;
