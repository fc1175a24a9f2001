namespace Grimhold;

/// <summary>The base of the greetings for somebody who has joined. He is the player's already; its button only closes it.</summary>
public abstract class JoiningUI : Component
{
    public Label lblTitle;
    public Button btnClose;
    [Names("sound")] public string soundOfLanding = "";

    public virtual void Greet(List<CharacterModel> newcomers)
    {
        var first = newcomers[0];
        lblTitle.Text = Texts.Format("joins_you", Texts.Get(first.name));
    }

    /// <summary>Plays the sound of the feet on the ground, for the movement in which he comes.</summary>
    public void Land() => SoundManager.GetInstance().PlaySound(soundOfLanding, 1);
}
