namespace Grimhold;

/// <summary>Advice after a defeat, as its texts are numbered.</summary>
public enum DefeatTip { None, LevelUp, UpgradeWeapon, UseSkills, Barriers, Chests, OldStages, UseItem, Tap, Moonfall, BetterWeapon }
