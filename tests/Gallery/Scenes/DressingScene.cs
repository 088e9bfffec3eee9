/*
 * Lets an avatar be dressed by hand, with rows of buttons that edit one shared record and one clip
 * number. Row builds the buttons and label, a tap goes through Change, and Change applies the edit
 * before it sets the avatar again and swaps in the clip. Choose steps through the parts on offer
 * for a place. The scripted steps use the same Change and Choose as the buttons.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>An avatar to dress, turn and move by hand: a row for each place, with a step back and forth.</summary>
public sealed class DressingScene : UiScene
{
    /// <summary>
    /// The position in the list of offered parts for each place, not the part's own number.
    /// </summary>
    private readonly Dictionary<EAVATAR_PARTS, int> chosen = [];
    private AvatarWindow window = null!;
    private SAvatarInfo record;
    private int clip;

    protected override void Compose()
    {
        (record, clip) = (new SAvatarInfo { nick = "dressed", sex = "f" }, 0);
        chosen.Clear();
        Canvas.AddFill(Colour.Parse("#5B3FA8")).Fill();
        window = Canvas.AddPart(new AvatarWindow()).Size(620, 700).At(Anchor.Right, -20, 0);
        var rows = Canvas.AddColumn(5).At(Anchor.TopLeft, 20, -14).Size(560, 690);
        // Both buttons switch the sex, whatever the direction; the tone is kept and the clothes
        // start afresh.
        Row(rows, () => record.sex == "f" ? "Girl" : "Boy", _ => record = new SAvatarInfo { nick = "dressed", sex = record.sex == "f" ? "m" : "f", k = record.k });
        // Adding 3 keeps the remainder from going negative: tone 0 with a step back gives 2.
        Row(rows, () => $"Tone {record.k}", by => record.k = (record.k + by + 3) % 3);
        foreach (var place in EEnumsAvatar.tagParts.Keys) Row(rows, () => $"{place} {record.PartsToFiledValue(place)}", by => Choose(place, by));
        var clips = AvatarAnimDataTable.instance.tableAvatarAnimation;
        Row(rows, () => clips[clip].resName, by => clip = (clip + by + clips.Count) % clips.Count);
        window.Frame.Set<BasicController>(record, "AVATAR");
        Step("another hair", () => Change(() => Choose(EAVATAR_PARTS.HAIR, 1)), () => window.Frame.avatar_!.IsEquipped(EAVATAR_PARTS.HAIR));
        Step("another movement", () => Change(() => clip++));
        Step("from the side", () => window.Angle -= 60);
        Step("close", () => window.Section = (0.92f, 1.42f));
    }

    private void Row(IUi rows, Func<string> text, Action<int> change)
    {
        var row = rows.AddRow(8).Size(540, 34);
        // Declared ahead of the buttons, whose handler captures it, and filled in once they stand
        // to its left.
        var label = (Label?)null;
        void Go(int by)
        {
            Change(() => change(by));
            label!.Text = text();
        }
        row.AddButton("button_secondary", "<", Small).Size(54, 34).OnTap(() => Go(-1));
        row.AddButton("button_secondary", ">", Small).Size(54, 34).OnTap(() => Go(1));
        label = row.AddLabel(text(), Small, Anchor.Left).Size(400, 34);
    }

    private void Change(Action change)
    {
        change();
        window.Frame.Set<BasicController>(record, "AVATAR");
        // The chosen clip takes the place of "idle_1" on the animator of the avatar that Set has
        // just left in the frame.
        window.Frame.avatar_!.animator.Replace("idle_1", ResourcesLoader.GetAvatarAnimation<MotionClip>(AvatarAnimDataTable.instance.tableAvatarAnimation[clip].resName));
    }

    private void Choose(EAVATAR_PARTS place, int by)
    {
        // The leading 0 keeps the list from being empty, so the remainder below is defined even
        // for a place without parts.
        int[] offered = [0, .. AvatarDataTable.instance.tableAvatar.Where(row => row.parts == EEnumsAvatar.GetTag(place) && (record.isMale ? row.isMale : row.isFemale)).Select(row => row.partsID)];
        // Steps wrap around: with 5 entries, a step back from 0 gives 4. An old position beyond a
        // shorter list also comes back into range.
        var next = chosen[place] = (chosen.GetValueOrDefault(place) + by + offered.Length) % offered.Length;
        record.Replace(place, offered[next]);
    }
}
