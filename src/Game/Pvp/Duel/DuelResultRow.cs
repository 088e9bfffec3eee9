/*
 * Fills one player's line in the duel result: name, face, crown, score and three counts. Build
 * makes the controls once, with placeholder pictures and empty texts, so it must have run before
 * Set. Set overwrites everything that depends on the player, so a row can be filled again. The
 * number that it keeps in shown is what the info button opens later.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Social;
using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>A side of a duel in its result.</summary>
public sealed class DuelResultRow : UiPart
{
    private Image frame = null!, ring = null!, crown = null!;
    private FacePortrait face = null!;
    private Label nick = null!, points = null!, perfect = null!, great = null!, cool = null!;
    private Button btnViewDetailInfo = null!;
    /// <summary>
    /// Read at the moment of the tap, not when the button is built, so the button follows the
    /// latest Set.
    /// </summary>
    private long shown;

    /// <param name="entry">As the server ranked it.</param>
    /// <param name="who">The player's name and looks.</param>
    public void Set(SPvpGameResultInfo entry, SAvatarInfo who)
    {
        var isMe = OtherInfo.IsPlayerSn(entry.Sn);
        shown = entry.Sn;
        nick.Text = who.nick;
        face.Set(who);
        frame.Picture = World.Single<Skin>().Picture(isMe ? "panel_card_selected" : "panel_card");
        ring.Picture = World.Single<Skin>().Picture(isMe ? "tag_player" : "tag_opponent");
        btnViewDetailInfo.Shown(!isMe);
        // Goes by rank alone, so two sides that both have rank 1 both wear the crown.
        crown.Shown(entry.Rank == 1);
        points.Text = Format(entry.Score);
        perfect.Text = Format(entry.Perfect);
        great.Text = Format(entry.Great);
        cool.Text = Format(entry.Cool);
    }

    protected override void Build()
    {
        frame = this.AddImage("panel_card").Untouchable().Fill();
        ring = this.AddImage("tag_player").Untouchable().At(Anchor.Left, 12, 0).Size(70, 70);
        face = ring.AddPart(new FacePortrait { IsRound = true }).At(0, 1).Size(53, 53);
        crown = this.AddImage("icon_crown").Untouchable().At(Anchor.TopLeft, -2, 14).Size(46, 46).Tint(Colour.Parse("#FFD66B")).Turn(14);
        nick = this.AddLabel("", Styles.Heading with { Size = 26 }, Anchor.Left).At(Anchor.Left, 92, 0).Size(146, 50).AsName();
        points = this.AddNumber(HudStyles.Gain with { Size = 32 }, 150, 50, Anchor.Right).At(Anchor.Left, 230, 0);
        perfect = AddTurns("PERFECT", "#FFD66B", -262);
        great = AddTurns("GREAT", "#FF8AC6", -176);
        cool = AddTurns("COOL", "#8FE6FF", -90);
        // Any negative number opens as -1: -37 becomes -1, while 1200 stays 1200. PvpDuel gives
        // such numbers to opponents taken from the NPC table.
        btnViewDetailInfo = this.AddIconButton("info").At(Anchor.Right, -14, 0).Size(54, 54)
            .OnTap(() => CommonUIInstance.instance.userDetailInfo.Set(shown < 0 ? -1 : shown), rest: 30).Reach(new Margins(-660, -11, 0, -11));
    }

    private static string Format(long number) => "{0}".With(number);

    /// <summary>
    /// Returns only the label of the number, which Set fills; the word above it stays as built.
    /// </summary>
    private Label AddTurns(string word, string colour, float x)
    {
        var place = this.AddBox("Turns").At(Anchor.Right, x, 0).Size(80, 64);
        place.AddLabel(word, Styles.Heading with { Size = 15, Colour = Colour.Parse(colour) }).At(0, 15).Size(84, 26);
        return place.AddLabel("", Styles.Body with { Size = 24 }).At(0, -14).Size(80, 32);
    }
}
