namespace Grimhold;

/// <summary>What something is to those who touch it.</summary>
public static class Tag
{
    public const string Enemy = "Enemy", Castle = "Castle", Barrier = "Barrier", BombGas = "BombGas", ClownClone = "ClownClone",
        /// <summary>Heroes whom enemies reach on foot: in no campaign battle.</summary>
        Heroes = "Heroes",
        /// <summary>An aura that strengthens enemies.</summary>
        EnemyBuff = "EnemyBuff",
        /// <summary>Where enemies with a single shot let it go.</summary>
        EnemySkill = "EnemySkill",
        /// <summary>A boss's ball of fire, which can be shot down.</summary>
        BossSkillBullet = "BossSkillBullet",
        /// <summary>Shots of hero skills, which fly on through enemies.</summary>
        Skill = "Skill",
        /// <summary>The field's edge.</summary>
        Boder = "Boder";
}
