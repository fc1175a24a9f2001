namespace Grimhold;

/// <summary>How far the lessons have come. The numbers are those of <see cref="PlayerDataModel.Tutorial"/> in the save.</summary>
public enum TutorialStep { NewPlayer, FirstHero, FirstWin, BattleItems, NewWeapon, WeaponWorn, SecondHero, Team, Cannon, Research, Done }
