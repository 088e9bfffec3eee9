using System.Numerics;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Tutorial;

/// <summary>A character of a story, in a place beside the stage until the story calls for it.</summary>
public sealed class StoryActor : UiPart
{
    private const float Width = 760, Height = 980, MoveSeconds = 0.25f;

    /// <summary>How far from the edge of the screen a character waits off the stage.</summary>
    private const float Rest = -420;

    /// <summary>How far from the edge of the screen a character stands in front.</summary>
    private const float Front = 350;

    /// <summary>How far from the edge of the screen a character stands behind another one.</summary>
    private const float Back = 715;

    private AvatarWindow window = null!;
    private Image emotion = null!;
    private SAvatarInfo record;
    private string currAnim = "";

    public EStoryDirection Place { get; private set; } = EStoryDirection.ERROR;

    public bool IsLeft => Place is EStoryDirection.LEFT_A or EStoryDirection.LEFT_B;

    public bool IsOnStage => Place != EStoryDirection.ERROR;

    public bool IsReady { get; private set; }

    public void Dress(SAvatarInfo info)
    {
        record = info;
        window.Frame.SetAvatarGender(info.isMale);
        window.Frame.SetAvatarController<StoryController>();
        window.Frame.avatar_!.SetAvatarAsync(info, "AVATAR", BundlePriority.Timed, () => IsReady = true);
    }

    /// <summary>Lets the character come in from the side of a place.</summary>
    public IEnumerator<Wait> Enter(EStoryDirection place)
    {
        Place = place;
        Object.IsShown = true;
        Box.Tie(new Vector2(IsLeft ? 0 : 1, 0), default);
        Box.Hold = new Vector2(0.5f, 0);
        Put(Rest);
        window.Angle = IsLeft ? 162 : 198;
        return Slide(Front);
    }

    /// <summary>Steps behind another character who comes in on the same side, or back to the front.</summary>
    public void MakeRoom(bool isBehind) => Start(Slide(isBehind ? Back : Front));

    public IEnumerator<Wait> Exit()
    {
        yield return Wait.For(Slide(Rest));
        Place = EStoryDirection.ERROR;
        Object.IsShown = false;
    }

    public void Act(string? motion, string? emoticon, string? face, bool isBeforeAnother = false)
    {
        if (motion is { Length: > 0 } && motion != "0") Move(motion);
        Look(face);
        ShowEmotion(emoticon is { Length: > 0 } && emoticon != "0" ? ResourcesLoader.Load<Picture>("img_emoticon", emoticon, BundlePriority.Timed) : null, isBeforeAnother);
    }

    /// <summary>Shows the mood of a line. Moods are expressions of the character's own face, so that their eyes keep their colour.</summary>
    public void Look(string? face) =>
        window.Frame.avatar_!.Object.GetBelow<Rig>()?.Mood = face is { Length: > 0 } && face != "0" ? (Expression)DialogDataTable.GetDialogFace(face, record.isMale) : null;

    /// <summary>Called when somebody else speaks.</summary>
    public void Listen()
    {
        if (IsOnStage) Move("dialog_idle");
    }

    public void ShowEmotion(Picture? picture, bool isBeforeAnother = false)
    {
        emotion.Picture = picture;
        // The picture appears over the side that faces the others, unless another character's head is there.
        emotion.At(Anchor.Top, IsLeft == isBeforeAnother ? -210 : 210, -40).Shown(picture != null);
        if (picture != null) emotion.SpringOpen();
    }

    protected override void Build()
    {
        this.Size(Width, Height);
        window = this.AddPart(new AvatarWindow()).Fill();
        window.Section = (0.3f, 1.45f);
        window.Group().BlocksPointer = false;
        emotion = this.AddImage(null, "Emotion").Untouchable().At(Anchor.Top, 210, -40).Size(190, 190).Hidden();
        emotion.KeepsShape = true;
    }

    private void Move(string motion)
    {
        if (motion == currAnim) return;
        currAnim = motion;
        window.Frame.PlayOnceAnim(motion);
    }

    private IEnumerator<Wait> Slide(float to)
    {
        Object.CancelTweens();
        yield return Wait.For(Object.Vary(IsLeft ? Box.Offset.X : -Box.Offset.X, to, MoveSeconds, Put).Ease(Ease.OutQuad));
    }

    private void Put(float inwards) => Box.Offset = new Vector2(IsLeft ? inwards : -inwards, 0);
}
