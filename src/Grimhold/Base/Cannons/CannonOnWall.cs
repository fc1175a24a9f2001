namespace Grimhold;

/// <summary>A cannon on the wall above the list. One that the player lacks is only its shadow.</summary>
public sealed class CannonOnWall : Component
{
    public Image imgCannon;
    public Animator animator;
    public Node puff, unlockFXObj;
    public Color missing = Color.White;

    public void Show(CannonModel cannon)
    {
        imgCannon.Sprite = Sprites.Get(cannon.spritePath);
        imgCannon.Tint = cannon.isUnlock ? Color.White : missing;
        puff.IsOn = unlockFXObj.IsOn = false;
    }

    public void Fire()
    {
        animator.Play("CannonFires");
        puff.IsOn = true;
    }

    public void Arrive()
    {
        animator.Play("CannonArrives");
        puff.IsOn = false;
        unlockFXObj.IsOn = true;
    }
}
