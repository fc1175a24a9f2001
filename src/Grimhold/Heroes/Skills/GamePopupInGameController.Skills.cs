/*
 * Opens the skill popup and fills it for the given hero.
 */
namespace Grimhold;

public sealed partial class GamePopupInGameController
{
    public void ShowPopupSkillInfo(SkillModel skill, CharacterModel hero) =>
        Show("PopupSkillInfo").Get<PopupSkillInfo>()!.SetSkillDetail(skill, hero);
}
