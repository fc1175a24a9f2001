/*
 * Keeps the avatar in step with the main hero by a watch on its change; a hero without an icon
 * sprite leaves the earlier portrait standing.
 */
namespace Grimhold;

/// <summary>The player's badge: the hero in use.</summary>
public sealed class LevelUserUI : Component
{
    public Image imgAvatar;

    protected override void OnCreated() => Watch(Profile.MainHeroChanged, Show);

    void Show()
    {
        int hero = Player.mainHero;
        if (GameAssetDataManager.instance.heroSkillIConData.GetHeroIconSprite(hero) is { } portrait) imgAvatar.Sprite = portrait;
    }

    public void ProfileAction() => MainController.GetInstance().ShowPopupProfile();
}
