namespace Grimhold;

/// <summary>
/// The addresses to which the game leads its players and sends its requests. An empty one does not exist, and nor do the buttons to it.
/// </summary>
[DataFile("Addresses")]
public class Addresses
{
    public string socialPage = "", community = "", termsOfUse = "", storePage = "", gameServer = "";
}
