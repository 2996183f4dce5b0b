/** How far somebody's work reaches, how much it changes there, and what it is worth: each with its caption. */
export const impactTypes = {
  Department: ["Departman", "Department"],
  Region: ["Bölge", "Region"],
  Global: ["Küresel", "Global"],
} as const;
export const impactDegrees = { Low: ["Düşük", "Low"], Medium: ["Orta", "Medium"], High: ["Yüksek", "High"] } as const;
export const rewardLevels = {
  Bronze: ["Bronz", "Bronze"],
  Silver: ["Gümüş", "Silver"],
  Gold: ["Altın", "Gold"],
} as const;

export type ImpactType = keyof typeof impactTypes;
export type ImpactDegree = keyof typeof impactDegrees;
export type RewardLevel = keyof typeof rewardLevels;
