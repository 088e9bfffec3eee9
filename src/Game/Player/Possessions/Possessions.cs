using GameLib.Foundation;
using GameLib.Net;
using GameLib.Wire;
using R3;

namespace GameLib.Player;

/// <summary>The only class that books what the player receives and pays. To show or count any of it, subscribe to <see cref="Changes"/>.</summary>
public sealed class Possessions
{
    private readonly Subject<Receipt> changes = new();
    private readonly HeartClock hearts = new();
    private SMonetary money = new();

    public static Possessions Instance => World.Current.Single<Possessions>();

    /// <summary>Each receipt once it is booked; an empty one when the server has told the whole balance.</summary>
    public Observable<Receipt> Changes => changes;

    /// <summary>Includes the hearts that have refilled by now.</summary>
    public SMonetary Money => money = hearts.Settle(money);

    /// <summary>0 while the hearts are full.</summary>
    public long SecondsToNextHeart => hearts.SecondsToNext(Money);

    private static PlayerInfo Player => PlayerInfo.Instance;

    private static SInventory Inventory => Player.inventory;

    private static PlayerPages Pages => Player.pages;

    /// <summary>Books rewards and shows them. The callback runs when the player has seen them.</summary>
    public static void Receive(List<SObtain> obtains, Action? then = null)
    {
        var receipt = new Receipt(obtains);
        Instance.Book(receipt);
        RewardShow.Show(receipt, then);
    }

    /// <summary>Collects rewards one after the other, and then shows them together.</summary>
    /// <param name="takeNext">
    /// Requests the next reward, and passes on its contents, or null if the server refused. Returns false when there is none left.
    /// </param>
    /// <param name="then">Runs when the player has seen the rewards, and gets whether none was refused.</param>
    public static void ReceiveAll(Func<Action<List<SObtain>?>, bool> takeNext, Action<bool> then)
    {
        List<SObtain> taken = [];
        TakeOn();

        void TakeOn()
        {
            if (!takeNext(Took)) Show(isComplete: true);
        }

        void Took(List<SObtain>? obtains)
        {
            if (obtains == null)
            {
                Show(isComplete: false);
                return;
            }
            Instance.Book(obtains);
            taken.AddRange(obtains);
            TakeOn();
        }

        void Show(bool isComplete) => RewardShow.Show(new Receipt(taken), () => then(isComplete));
    }

    /// <summary>Replaces the whole balance by the server's.</summary>
    public void Take(SMonetary balance)
    {
        Pages.Money.Take(() =>
        {
            money = balance;
            hearts.Start(balance);
        }, static () => ANetManager.GetPlayerBalance(static () => { }));
        changes.OnNext(new Receipt());
    }

    /// <summary>Clears the balance. Screens that are still open aren't notified, since what they showed is gone.</summary>
    public void Forget()
    {
        money = new SMonetary();
        hearts.Start(money);
    }

    /// <summary>Books the payments and gains of a receipt. A player without a name can't receive anything.</summary>
    public void Book(Receipt receipt) => RecordBook.Instance.Follow(receipt.Stamp, () =>
    {
        foreach (var cost in receipt.Paid) Pay(cost.Kind, cost.giftValue);
        if (Player.avatar.GetNickname().Length > 0)
        {
            foreach (var gain in receipt.Received)
                Gain(gain.Kind, gain.giftValue);
        }
        changes.OnNext(receipt);
    });

    public void Book(params List<SObtain> received) => Book(new Receipt(received));

    private void Pay(EPresentType kind, int value)
    {
        if (kind == EPresentType.PARTS) Pages.Clothes.Change(() => Inventory.DisassemblyParts(value));
        else Add(kind, -value);
    }

    private void Gain(EPresentType kind, int value)
    {
        switch (kind)
        {
            case EPresentType.PARTS:
                Pages.Clothes.Change(() =>
                {
                    // A bought part must not be taken back when its rental ends.
                    Inventory.RemoveOnlyRentCloth(value);
                    Inventory.ObtainParts(value);
                });
                break;
            case EPresentType.PARTS_7DAY: Pages.Clothes.Change(() => Inventory.AddRentCloth(value, GameConfiguration.WEEK_FOR_SEC)); break;
            case EPresentType.PARTS_30DAY: Pages.Clothes.Change(() => Inventory.AddRentCloth(value, GameConfiguration.MONTH_FOR_SEC)); break;
            case EPresentType.BLUE_PRINT: Pages.Tailor.Change(() => Inventory.ObtainBlueprint(value)); break;
            case EPresentType.MOTION: Pages.Dances.Change(() => Inventory.ObtainMotion(value)); break;
            case EPresentType.VIP_FREE_PATH:
                Pages.Profile.Change(() => Player.vip = Math.Max(Player.vip, ANetManager.Instance.clock.SaidAt) + value);
                // VIP raises the number of hearts that refill.
                Pages.Money.Miss();
                break;
            default: Add(kind, value); break;
        }
    }

    private void Add(EPresentType kind, int value)
    {
        if (value == 0) return;
        switch (kind)
        {
            case EPresentType.HEART: Pages.Money.Change(() => money = hearts.Add(money, value)); break;
            case EPresentType.EXP: Pages.Profile.Change(() => Player.avatar.AddExp(value)); break;
            case EPresentType.FASHION_POINT: Pages.Profile.Change(() => Player.avatar.AddFashionPoint(value)); break;
            default:
                if (Balances.IsCounted(kind)) PageOf(kind).Change(() => money = Balances.Book(money, kind, value));
                else TellUnknown(kind);
                break;
        }
    }

    private static RecordPage PageOf(EPresentType kind) => kind switch
    {
        EPresentType.FABRIC_RED or EPresentType.FABRIC_GREEN or EPresentType.FABRIC_BLUE or EPresentType.PARTS_REQUISITION or EPresentType.INSTANT_COMPLETE => Pages.Tailor,
        EPresentType.EVENT_TICKET => Pages.Tickets,
        _ => Pages.Money,
    };

    /// <summary>Logs a kind of reward that this game can't book, and fetches the balance, since the server may count it.</summary>
    private static void TellUnknown(EPresentType kind)
    {
        Log.Error($"Nothing is booked for the present {kind}.");
        ANetManager.GetPlayerBalance(static () => { });
    }
}
