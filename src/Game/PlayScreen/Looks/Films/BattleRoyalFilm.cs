using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>The films of a battle among many: how it begins, with some of those who take part, and who has won it.</summary>
public sealed class BattleRoyalFilm : MeetingFilm
{
    private const int Others = 3;

    /// <summary>How long the film waits for its performers to be dressed.</summary>
    private const float LongestDressingSeconds = 2;

    private readonly FilmPerformer[] others = new FilmPerformer[Others];
    private Label txtWinner = null!;

    protected override string Set => "set_royal";

    public override bool IsReady => base.IsReady && Array.TrueForAll(others, static one => one is not { IsReady: false });

    /// <param name="type">The intro or the winner.</param>
    /// <param name="record">The winner; an empty record is the player.</param>
    public void Load(EPuzzleVideoType type, SAvatarInfo record)
    {
        var isIntro = type == EPuzzleVideoType.Intro;
        if (type == EPuzzleVideoType.KO || !Use(isIntro ? EPuzzleFxType.BattleRoyalIntro : EPuzzleFxType.BattleRoyalWinner)) return;
        Depth = isIntro ? IntroDepth : EndDepth;
        if (!isIntro)
        {
            txtWinner.Text = Loader!.DressPlayer(record).nick;
            Loader.Cast(timeline);
            return;
        }
        var people = NPCDataTable.instance.tableNPC;
        var first = World.LooksRandom.Next(Math.Max(1, people.Count));
        for (var i = 0; i < Others; i++)
        {
            others[i] ??= new FilmPerformer($"Royal_{i + 1}");
            others[i].Dress(Opponent(i, people[(first + i) % people.Count].index));
            others[i].Park();
            timeline.Bind(others[i].Pivot.Name, others[i].Pivot).Bind($"Royal_Avatar_{i + 1}", others[i].Avatar!.Object);
        }
    }

    public override void Play(Action callback)
    {
        if (IsReady) Begin(callback);
        else Start(PlayDressed(callback));
    }

    protected override void End()
    {
        foreach (var other in others) other?.Park();
        base.End();
    }

    protected override void OnAttach()
    {
        base.OnAttach();
        txtWinner = AddName("Winner_Name");
        AddWord("Royal", "word_battle_royal", 1.25f, 232);
        AddWord("Winner", "word_winner", 0.85f, 284);
    }

    private IEnumerator<Wait> PlayDressed(Action callback)
    {
        var latest = World.Clock.Time + LongestDressingSeconds;
        yield return Wait.Until(() => IsReady || World.Clock.Time >= latest);
        Begin(callback);
    }

    private void Begin(Action callback)
    {
        foreach (var other in others) other?.Pivot.IsShown = true;
        base.Play(callback);
    }

    /// <summary>Characters of the game take the free places when there are too few players.</summary>
    private static SAvatarInfo Opponent(int index, int person)
    {
        var players = PuzzleRival.royalDancers().Where(static sn => !PlayerInfo.Instance.IsMe(sn)).Skip(index);
        return players.FirstOrDefault() is not 0 and var sn ? OtherInfo.instance.GetDirectOtherInfo(sn).avatar : NPCDataTable.GetNpcAvatarInfo(person);
    }
}
