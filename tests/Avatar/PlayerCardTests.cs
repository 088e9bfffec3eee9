/*
 * Opens the card of the player, a friend and a stranger against a fake server, and checks what is
 * shown, sent and kept. The server makes its answers from the numbers it is asked for, so a text
 * on the card tells whose answer filled it. Most tests go through Open, which waits for the
 * answer; those about refused or late answers call Set themselves. The last two tests leave the
 * card aside and look at the bar of fashion points and the nameplate.
 */
using System.Numerics;

namespace GameLib.Tests;

public sealed class PlayerCardTests : GameFixture
{
    private const long Me = 7, Friend = 8, Stranger = 9;

    private readonly FakeServer server;

    public PlayerCardTests()
    {
        var player = PlayerInfo.Instance;
        player.playerSN = Me;
        player.avatar.Setup(new SAvatarInfo { nick = "나", sex = "f", fp = 900 });
        server = new FakeServer()
            .On((FNetProtocol.GetOtherInfo.Req asked) => new FNetProtocol.GetOtherInfo.Ack
            {
                others = [.. asked.snList.Select(static sn => new SOtherInfo { sn = sn, fType = sn == Friend ? 1 : 0, avatar = new SAvatarInfo { nick = "남" + sn, sex = "m" } })],
            })
            .On((FNetProtocol.OtherDetailInfo.Req asked) => new FNetProtocol.OtherDetailInfo.Ack
            {
                details = [.. asked.snList.Select(static sn => new SOtherDetail { sn = sn, detail = new SDetailInfo { comment = "말" + sn, rankFp = 3 } })],
            })
            .On((FNetProtocol.UserComment.Req _) => new FNetProtocol.UserComment.Ack());
    }

    private static UIMainDetailInfo Card => CommonUIInstance.instance.userDetailInfo;

    private static TextField Comment => Card.Object.GetBelow<TextField>()!;

    [Fact]
    public void PlayersWriteOnTheirOwnCardOnly()
    {
        Open(Me);
        // The player's own card is filled without asking the server for the player.
        Assert.DoesNotContain("user/others", server.Asked);
        // Leaving the field without a change must send nothing.
        Comment.Focus();
        Comment.Unfocus();
        Assert.DoesNotContain("user/comment", server.Asked);

        Comment.Focus();
        // All 90 letters are put into the field while its limit is 0, yet 80 are kept, so the cut
        // doesn't depend on the field's limit.
        Comment.Limit = 0;
        Comment.Text = new string('가', 90);
        Comment.Unfocus();
        Frame();
        Assert.Contains("user/comment", server.Asked);
        Assert.Equal(new string('가', 80), PlayerInfo.Instance.detail.comment);

        // Makes sure that the own card has a hint; otherwise its absence on the stranger's card
        // would prove nothing.
        Assert.NotEmpty(Comment.Hint!.Text);
        Open(Stranger);
        Assert.Equal(("말9", "", false), (Comment.Text, Comment.Hint.Text, Comment.IsInteractable));

        Open(Me);
        var before = server.Calls.Count;
        Comment.Focus();
        Comment.Text = "반쯤";
        PressEscape(20);
        // Escape closes the card in the middle of typing and drops the text: the number of calls
        // stays the same.
        Assert.Equal((false, before), (Card.Object.IsShown, server.Calls.Count));

        // Closing the window of the game saves the text, too.
        Open(Me);
        Comment.Focus();
        Comment.Text = "끝까지";
        GameStart.TakeLeave();
        Assert.Equal("끝까지", WireJson.Read<FNetProtocol.UserComment.Req>(server.Calls[^1].Body).comment);
    }

    [Fact]
    public void ACardThatIsRefusedWipesNothing()
    {
        // These values exist only on the player's side. The refused request must leave both the
        // comment and the three wins in place.
        PlayerInfo.Instance.detail = new SDetailInfo { comment = "그대로", duelRecord = new SDualRecord(3, 1) };
        server.Refuse<FNetProtocol.OtherDetailInfo.Req>(-200);
        Card.Set(Me);
        Until(static () => CommonUIInstance.instance.popup.IsOpen, "a message");
        CommonUIInstance.instance.popup.btnSingleOk.Click();
        Until(static () => Comment.Text == "그대로", "the card");
        Assert.Equal(3, PlayerInfo.Instance.detail.duelRecord.win);
    }

    [Fact]
    public void LateAnswersFillNoOtherCard()
    {
        // Doesn't wait for the friend's answer, so it can still be under way when the stranger's
        // card opens. It must not end up there.
        Card.Set(Friend);
        Open(Stranger);
        Assert.Equal("말9", Comment.Text);
        // A negative number closes the card that is open.
        Card.Set(-4);
        Frame();
        Assert.False(Card.Object.IsShown);
    }

    /// <summary>The other player has gained experience in a match since the record was fetched, so the card has to fetch it again.</summary>
    [Fact]
    public void ACardShowsWhatItsPlayerHasReachedSince()
    {
        // The handler reads this variable whenever it is asked. The preload gets 10, and only a
        // second request can bring 90.
        var exp = 10;
        server.On((FNetProtocol.GetOtherInfo.Req _) => new FNetProtocol.GetOtherInfo.Ack { others = [new SOtherInfo { sn = Friend, avatar = new SAvatarInfo { nick = "벗", exp = exp } }] });
        var isKnown = false;
        OtherInfo.instance.RequestPreloadOtherInfos([Friend], true, () => isKnown = true);
        Until(() => isKnown, "a friend");
        exp = 90;
        Open(Friend);
        Assert.Equal(90, OtherInfo.instance.GetDirectOtherInfo(Friend).avatar.exp);
    }

    /// <summary>There is only one card. It is made where it is first opened, and must outlast that scene with its dancer.</summary>
    [Fact]
    public void TheDancerOutlastsTheSceneInWhichTheCardWasMade()
    {
        Open(Stranger);
        World.Scenes.Define("Elsewhere", static () => { });
        World.Scenes.Open("Elsewhere");
        Frame();
        Assert.True(Card.Object.GetBelow<AvatarWindow>()!.Frame.IsAlive);
    }

    [Fact]
    public void AGainOfFashionPointsFillsTheBarUpToOneLevelMore()
    {
        var player = PlayerInfo.Instance;
        player.playerOldFashionLv = 7;
        // The total already includes the gain. Before it there were 1180 - 280 = 900 points, which
        // is 60 of 280 into level 7, so that level began at 840. Level 8 begins at 1120, and 1180
        // is 60 into it.
        player.avatar.SetFashionPoint(1180);
        var gain = CommonUIInstance.instance.fashionPoint;
        gain.Set(0);
        Assert.False(gain.Object.IsShown);
        gain.Set(280);
        Assert.Equal("LV.7 60/280", Texts());
        // The bar needs time to fill: after 66 frames it stands at the new level, and within 30
        // more it is gone.
        for (var i = 0; i < 66; i++) Frame();
        Assert.Equal("LV.8 60/320", Texts());
        for (var i = 0; i < 30; i++) Frame();
        Assert.False(gain.Object.IsShown);

        string Texts()
        {
            var labels = gain.Object.AllBelow<Label>();
            // Keeps only the level and the points, in the order in which the labels are found.
            return string.Join(' ', labels.Select(static label => label.Text).Where(static text => text.Contains('/') || text.Contains("LV")));
        }
    }

    [Fact]
    public void AnAvatarHasOneNameplateThatFollowsIt()
    {
        var avatar = MAvatar.CreateAvatar(new SAvatarInfo { sex = "f" }, "AVATAR", BundlePriority.Timed);
        var holder = avatar.Object.Add<GAvatarGradeUI>();
        holder.CreateAvatarGradeUI(new SAvatarInfo { nick = "나" }, 1, 0.003f, 0, null);
        var first = holder.grade!;
        holder.CreateAvatarGradeUI("", "f", 3, 0, 1, 0.003f, 0);
        avatar.Object.LocalPosition = new Vector3(5, 0, 0);
        Frame();
        // Making a second nameplate must destroy the first, or the avatar would carry two.
        Assert.False(first.IsAlive);
        Assert.Equal(5, holder.grade!.Object.Position.X, 0.1f);
        var labels = holder.grade.Object.AllBelow<Label>();
        // "nickname_" has 9 characters, so 6 more have to follow.
        Assert.Contains(labels, static label => label.Text.StartsWith("nickname_", StringComparison.Ordinal) && label.Text.Length == 15);
        avatar.Object.Destroy();
        Assert.Null(holder.grade);
    }

    private void Open(long sn)
    {
        Card.Set(sn);
        // Checks the number as well, because the card may still be filled with the player shown
        // before.
        Until(() => Card.IsFilled && Card.sn_ == sn, "the card is filled");
    }
}
