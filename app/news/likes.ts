import { CampaignCacheMobile, CampaignLikeCacheMobile } from "../../model/news";
import { currentProfile } from "../patterns/current";
import { change, commit, create, find, first } from "../runtime/objects";
import { server } from "../runtime/server";

/** Whether the user likes a campaign: its like mark, or a new one that is not stored. */
export function DS_CampaignLike_Mobile(campaign: CampaignCacheMobile): CampaignLikeCacheMobile {
  const CampaignLikeCacheMobile_CampaignCacheMobile = cached(campaign);
  return (
    first(CampaignLikeCacheMobile, { CampaignLikeCacheMobile_CampaignCacheMobile }) ??
    create(CampaignLikeCacheMobile, { CampaignLikeCacheMobile_CampaignCacheMobile })
  );
}

/** Likes a campaign, or takes the like back. */
export async function ACT_LikeCampaign(shown: CampaignCacheMobile): Promise<void> {
  if (!currentProfile()) return;
  const campaign = cached(shown);
  const mark = DS_CampaignLike_Mobile(campaign);
  const { NumberOfLikes } = campaign;
  const IsLiked = !mark.IsLiked;
  taps++;
  const show = (IsLiked: boolean, NumberOfLikes: number) => {
    change(mark, { IsLiked });
    change(campaign, { NumberOfLikes });
    return commit(campaign, mark);
  };
  await show(IsLiked, Math.max(0, NumberOfLikes + (IsLiked ? 1 : -1)));
  try {
    // Others have liked it too since the phone last heard of it.
    await show(IsLiked, await server.news.like({ CampaignMobile: { _GUID: campaign._GUID }, IsLiked }));
  } catch (error) {
    // Puts the mark back: the user is told to try again, and a second tap must not do the opposite.
    await show(!IsLiked, NumberOfLikes);
    throw error;
  } finally {
    taps++;
  }
}

/** Asks the server what the user likes: they may have tapped on another phone, or before they signed in anew. */
export async function askLikes(): Promise<readonly string[] | undefined> {
  const before = taps;
  const liked = await server.news.liked();
  // The server may have answered before it heard of a tap that came meanwhile.
  return taps === before ? liked : undefined;
}

/** Marks the campaigns that the user likes, and no others. */
export async function takeLikes(liked: readonly string[] | undefined): Promise<void> {
  if (!liked) return;
  const marks = find(CampaignCacheMobile)
    .map((campaign) => ({ mark: DS_CampaignLike_Mobile(campaign), IsLiked: liked.includes(campaign._GUID) }))
    .filter(({ mark, IsLiked }) => mark.IsLiked !== IsLiked);
  for (const { mark, IsLiked } of marks) change(mark, { IsLiked });
  await commit(...marks.map(({ mark }) => mark));
}

/** How many times a like has begun or ended. */
let taps = 0;

/** What was opened from a message is a copy: its like belongs to the campaign in the lists. */
const cached = (campaign: CampaignCacheMobile) => first(CampaignCacheMobile, { _GUID: campaign._GUID }) ?? campaign;
