using System.Globalization;

namespace Grimhold;

/// <summary>The pictures that stand for players.</summary>
public static class Avatars
{
    const string Hero = "hero_";

    /// <summary>The picture of an avatar by what the server calls it: "hero_3". Anything else is a stranger.</summary>
    public static Sprite Of(string? avatar) =>
        OfHero(avatar is not null && avatar.StartsWith(Hero, StringComparison.Ordinal)
            && int.TryParse(avatar[Hero.Length..], CultureInfo.InvariantCulture, out int id) ? id : 0);

    /// <summary>The player's own picture: that of the social account that is linked, else the hero in use, as the others see him.</summary>
    public static Sprite Own =>
        SaveGameVelmoraManager.IsLinked && Platform.Now.Social?.UserId is not null && FacebookController.THIS.profilePic is { } picture
        ? picture
        : OfHero(Player.mainHero);

    static Sprite OfHero(int id) =>
        GameAssetDataManager.instance.heroSkillIConData.GetHeroIconSprite(id) ?? Sprites.Get("portraits/stranger");
}
