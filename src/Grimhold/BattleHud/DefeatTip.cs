namespace Grimhold;

/// <summary>The tips after a defeat, as their texts are numbered.</summary>
public enum DefeatTip
{
    None, LevelUp, UpgradeWeapon, UseSkills, Barriers, Chests, OldStages, UseItem, Tap, Moonfall, BetterWeapon, FreePlace,
    Evolve, StarRewards, Research, NotNightmare, Nightmares, Fuse, Quests, Gifts,
    Castle, Gear, Pet, Cards, Skill, UpgradeGear, RaisePet, RaiseAlly, Perk, LastLevel, Tokens, Successor, Swap, CastleLevel, Keys,
    FusePet, Hunt, SwapAlly
}
