/*
 * Opens the campaign list and takes feedback from a new comment to the server. The comment carries
 * its campaign from the start, since saving reads the campaign from there.
 */
import type { CampaignCacheMobile } from "../../model/news";
import { toast } from "../runtime/messages";
import { create } from "../runtime/objects";
import { sending } from "../runtime/running";
import { server } from "../runtime/server";
import { closePages, open } from "../runtime/stack";
import { CampaignView, CommentCacheMobile } from "./views";

export const ACT_ShowCampaignCategories = () =>
  open("Kalto_Mobile.Campaign_Overview", { CampaignView: create(CampaignView) });

/** Asks the user what they think of a campaign. */
export const ACT_CreateCampaignComment = (campaign: CampaignCacheMobile) =>
  open("Kalto_Mobile.Campaign_Comment", {
    Comment: create(CommentCacheMobile, { CommentCacheMobile_CampaignCacheMobile: campaign }),
  });

export async function ACT_SaveCampaignComment(comment: CommentCacheMobile): Promise<void> {
  const { id, Text, CommentCacheMobile_CampaignCacheMobile: campaign } = comment;
  // The server gets only the campaign's _GUID, or an empty one if the comment has no campaign.
  const CommentMobile_CampaignMobile = { _GUID: campaign?._GUID ?? "" };
  // This is awaited first: if it rejects, there is no thanks, and the page stays open with its
  // text.
  await sending(server.news.comment({ CommentMobile: { _GUID: id, Text, CommentMobile_CampaignMobile } }));
  toast(["Yorumunuz gönderildi.", "Your comment was succesfully posted."]);
  closePages(comment);
}
