namespace Grimhold;

/// A place of the squad.
public sealed class HeroSquadUI : Component
{
    [Names("feature")] public string feature = "";

    public HeroOutGameUI heroObj;
    public ItemStarUI _itemStarUI;
    public Node removeObj, lockObj, emptyObj;
    public Label lblCondition;

    FeatureLockData.Lock Condition => FeatureLockData.Of(feature);

    /// A hero stands here.
    public bool isSelect { get; private set; }

    /// Whoever stands here already may stay.
    public bool IsLock => !isSelect && Condition.IsLocked;

    public void SetHeroData(CharacterModel? hero)
    {
        isSelect = hero is not null;
        (heroObj.Node.IsOn, removeObj.IsOn, lockObj.IsOn, emptyObj.IsOn) = (isSelect, false, IsLock, !isSelect && !IsLock);
        _itemStarUI.SetStar(hero?.evolutionLevel ?? 0);
        if (hero is not null) heroObj.setHeroData(hero);
        if (IsLock) lblCondition.Text = Condition.ShortCondition;
    }

    /// Shows that a press takes the hero away.
    public void SetEdit(bool edit) => removeObj.IsOn = edit && isSelect;

    public void ShowAlertLock() => MainController.GetInstance().ShowAlert("", Condition.Condition);
}
