namespace Grimhold;

/// <summary>A doll out of one of Pip's boxes in a duel. It stays as long as the skill that opened the box.</summary>
public sealed class PvpHeroJokerClone : HeroPvpInGameControl
{
    public override void SetMainHero(CharacterModel hero, ItemModel? itemModel)
    {
        base.SetMainHero(ClownCloneControl.ModelOf(hero), itemModel);
        Pool.Find("VFXPool")?.Return(Node, after: hero.skillList[0].GetSkillDuration());
    }
}
