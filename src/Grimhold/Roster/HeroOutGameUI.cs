namespace Grimhold;

/// <summary>A hero or ally as an animated figure outside of battle, with the weapon they carry.</summary>
public sealed class HeroOutGameUI : Component
{
    public Figure heroFigure;

    /// <summary>Tells whether the figure stands on the wall and looks up the street. Old masters are only drawn that way.</summary>
    public bool isOnWall;

    /// <summary>The weapon that the figure holds; none shows what it brings itself.</summary>
    [NotCopied] public ItemModel? weaponItem;

    CharacterModel? hero;

    /// <summary>Shows the player's heroes with these ids, each in his place; the others stay empty.</summary>
    public static void Show(List<HeroOutGameUI> places, ReadOnlySpan<int> heroes)
    {
        for (int i = 0; i < places.Count; i++)
        {
            var hero = Profile.GetMainHeroWithId(heroes[i]);
            places[i].Node.IsOn = hero is not null;
            if (hero is not null) places[i].setHeroData(hero);
        }
    }

    public void setHeroData(CharacterModel hero)
    {
        this.hero = hero;
        heroFigure.Look = isOnWall || hero.isOldMaster ? hero.spritePath : $"{hero.spritePath}_front";
        int worn = hero.isSupport ? Profile.listAllyHeroesDB.GetValueOrDefault(hero.index)?.itemWeapon ?? 0
            : Profile.listMainHeroesDB.GetValueOrDefault(hero.charID)?.itemWeapon ?? 0;
        UpdateAnimationWithItem(Profile.listAllItemsDB.GetValueOrDefault(worn)?._itemModel);
    }

    public void UpdateAnimationWithItem(ItemModel? item)
    {
        weaponItem = item;
        const string idle = "idle_";
        var clip = item is null || hero is null ? null
            : GameAssetDataManager.instance.heroSkillIConData.GetHeroIdleAnim(hero.charID)?.ElementAtOrDefault(item.gunSkinID - 1);
        heroFigure.Hold(item?.sprItem?.Name ?? "", clip?.StartsWith(idle) == true ? clip[idle.Length..] : "");
        heroFigure.Play("idle", loop: true);
    }
}
