namespace Grimhold;

/// <summary>The popup that explains a battle item.</summary>
public sealed class PopupIngameItemDetail : Component
{
    public Label lblName, lblDes, lblUsed;
    public Image imgItem;

    public void SetItemIngameData(SkillItemDBModel item)
    {
        if (GamePlaySourceManager.GetInstance().itemIngameAssetData.OfRow(item.id) is not { } definition) return;
        lblName.Term = definition.name;
        lblDes.Term = definition.description;
        lblUsed.Term = definition.howToUsed;
        if (Scene.All<SkillControl>().Find(button => button.skillID == item.id) is { counterTime: > 0 and var left })
            lblUsed.Text = Texts.Format("item_cools", MathF.Ceiling(left)); // the battle waits, and the time with it
        imgItem.Sprite = definition.Image;
    }

    /// <summary>Turns to another item.</summary>
    public void SelectSkill(int skillID) => SetItemIngameData(SkillManager.GetInstance().GetSkillItemDBModel(skillID));
}
