namespace Grimhold;

/// <summary>A friend from the social network.</summary>
public sealed class FriendData
{
    public string userID = "", FacebookID = "";
    public Sprite? picture;
}
