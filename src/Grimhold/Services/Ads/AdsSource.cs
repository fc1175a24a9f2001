/*
 * Names the place of an offer, which AdOffer reports when its button appears and
 * MaxMediationHelper when the ad pays.
 */
namespace Grimhold;

/// <summary>The places that offer something for an ad.</summary>
public enum AdsSource
{
    End_Campaign_Gold, End_Campaign_Scrap, Claim_Drone, Airdrop_Supply, Airdrop_Supply_Claim, Daily_Quest, City_Tax, Item_Ingame,
    Boss_Ticket, Offline_Token, X2Event, Resource_Free, Lucky_Spin, Spin_Endless, ReRoll_Perk, Idle_Bundle, Lose_Campaign,
    Auto_Upgrade, End_Less_Skip_Km, PVPEnergy, StarReward, Pet_Fusion, Allies_Evolution
}
