using static Grimhold.BonusItems.BonusItemType;

namespace Grimhold;

/// <summary>The card table of the secret event: 25 cards face down, turned over for duel points. One of them hides a grand prize.</summary>
public sealed class SecretEventManager : Store<SecretEventManager>
{
    public const int BoardSize = 25;
    const int EventID = 1, Running = 1;

    /// <summary>How many closed cards it takes for the grand prize to slip to another place.</summary>
    const int RoomToSlip = 5;

    public static readonly Price CardPrice = new(Currency.PvpPoints, GameConstant.pvpEventOpenBoxPrice);

    readonly List<int> listHasOpenGift = [];
    SecretEventDBModel currentEvent;
    SecretEventModel rules;

    /// <summary>The cards by their places, which count from 0; the save counts them from 1.</summary>
    public List<LevelBonusItemModel> Cards { get; private set; } = [];

    /// <summary>Tells whether there is no board, or none that could be read, or all of it is open.</summary>
    public bool NeedsDeal => Cards.Count != BoardSize || listHasOpenGift.Count == BoardSize;

    /// <summary>The price of a new board. It is free for who has found the grand prize.</summary>
    public Price RefreshPrice => new(Currency.PvpPoints, currentEvent.isWinGrandPrize == 1 ? 0 : 40);

    /// <summary>The things that a grand prize card of this board gives.</summary>
    public List<LevelBonusItemModel> GrandPrizes =>
        [.. Cards.Where(card => card.bonusItemTypes == GrandPrize).SelectMany(card => SetOf(card).listbonusItem)];

    protected override void Load()
    {
        var events = Definitions.Get<SecretEventDataAssets>();
        var rows = Db.Table<SecretEventDBModel>().ToList();
        currentEvent = rows.Find(row => row.status == Running && events.GetEventWithID(row.eventID) is not null)
            ?? CreateNewEvent(rows.Select(row => row.id).DefaultIfEmpty().Max() + 1, events.GetEventWithID(EventID)!);
        rules = events.GetEventWithID(currentEvent.eventID)!;
        Cards = SecretCards.Read(currentEvent.listItem, rules);
        var open = SecretCards.Numbers(currentEvent.listItemHasOpen, '#');
        listHasOpenGift.AddRange(open.Where(id => id is >= 1 and <= BoardSize).Distinct());
    }

    public bool IsOpen(int place) => listHasOpenGift.Contains(place + 1);

    /// <summary>Lays out a new board. Answers its cards as they were before the shuffle, the plainest first: those may be shown.</summary>
    public List<LevelBonusItemModel> Deal()
    {
        var drawn = rules.GetListItemPrize();
        var won = (currentEvent.listGrandPrizeHasOpen ?? "").Split('#');
        List<int> placed = [];
        for (int i = 0; i < rules.numbGrandPrizeSlot; i++)
        {
            drawn.Add(new() { bonusItemTypes = GrandPrize, numbBonus = 1, extendValue = rules.GetGrandPrize(won, placed) });
            placed.Add(SetOf(drawn[^1]).id);
        }
        Cards = [.. drawn];
        OstrelHelper.Shuffle(Cards);
        listHasOpenGift.Clear();
        currentEvent.isWinGrandPrize = 0;
        UpdateEventData();
        return drawn;
    }

    /// <summary>Pays for a new board and deals it.</summary>
    public List<LevelBonusItemModel>? Refresh() => Wallet.TryPay(RefreshPrice, CurrencySpendSource.PVPEnergy) ? Deal() : null;

    /// <summary>Opens a card: pays, turns it over and gives what it hides. A grand prize comes in a popup of its own.</summary>
    public bool OpenGift(int place)
    {
        if (IsOpen(place) || !Wallet.TryPay(CardPrice, CurrencySpendSource.SecretEvent)) return false;
        if (Cards[place].bonusItemTypes == GrandPrize) CheckOpenGrandPrize(place);
        var card = Cards[place];
        listHasOpenGift.Add(place + 1);
        if (card.bonusItemTypes == GrandPrize) WinGrandPrize(card);
        else GameItemManager.GetInstance().Grant(BattlePay.Of(card), CurrencySource.SecretEvent);
        UpdateEventData();
        return true;
    }

    /// <summary>
    /// Lets the grand prize slip, if the player is about to open it: four times in five it changes places with the first other closed card.
    /// </summary>
    void CheckOpenGrandPrize(int place)
    {
        if (BoardSize - listHasOpenGift.Count < RoomToSlip || Rand.Range(0, 5) == 0) return;
        var other = Enumerable.Range(0, BoardSize).First(i => i != place && !IsOpen(i));
        (Cards[place], Cards[other]) = (Cards[other], Cards[place]);
    }

    void WinGrandPrize(LevelBonusItemModel card)
    {
        currentEvent.isWinGrandPrize = 1;
        currentEvent.listGrandPrizeHasOpen =
            string.Join('#', SecretCards.Numbers(currentEvent.listGrandPrizeHasOpen, '#').Union([SetOf(card).id]));
        Main.ShowPopupClaimItemPVP(GrandPrizes, CurrencySource.SecretEvent, Texts.Get("grand_prize"));
    }

    StarRewardModel SetOf(LevelBonusItemModel card) => rules.listItemsGrandPrize[card.extendValue];

    void UpdateEventData()
    {
        currentEvent.listItem = SecretCards.Write(Cards);
        currentEvent.listItemHasOpen = string.Join('#', listHasOpenGift);
        Db.Save(currentEvent);
    }

    /// <summary>Makes the row of an event. Its dates are only noted: the event never ends.</summary>
    static SecretEventDBModel CreateNewEvent(int id, SecretEventModel definition) => new()
    {
        id = id,
        eventID = definition.id,
        name = definition.name,
        startDate = Clock.Now.AddDays(-2).ToString(GameConstant.dateTimeFormat2),
        endDate = Clock.Now.AddDays(7).ToString(GameConstant.dateTimeFormat2),
        status = Running,
        listGrandPrizeHasOpen = ""
    };
}
