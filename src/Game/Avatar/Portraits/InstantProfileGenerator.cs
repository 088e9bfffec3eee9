using System.Numerics;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>Photographs avatars one after another and keeps the portraits for the whole run.</summary>
public sealed class InstantProfileGenerator : PersistentComponent<InstantProfileGenerator>
{
    /// <summary>The width and height in pixels.</summary>
    private const int PortraitSize = 256;

    /// <summary>The frames that an avatar needs to take its pose.</summary>
    private const int PoseFrames = 10;

    /// <summary>How many frames the photograph waits at most for the eyes to open.</summary>
    private const int LongestBlink = 90;

    /// <summary>Where the avatars stand to be photographed: below everything that other cameras see.</summary>
    private static readonly Vector3 studio = new(0, -2000, 0);

    private static readonly SProfileCameraData faceCameraData_ = new(new Vector3(0.13f, 1.22f, 0.6f), new Vector3(-2, 12, 0), 0.27f);

    private static readonly SProfileCameraData bodyCameraData_ = new(new Vector3(0, 0.72f, 1), Vector3.Zero, 0.78f);

    /// <summary>Slots that a portrait of the face doesn't show, so their parts needn't be loaded.</summary>
    private static readonly EAVATAR_PARTS[] fadeProfileTakeOffParts_ =
        [EAVATAR_PARTS.PANTS, EAVATAR_PARTS.SHOES, EAVATAR_PARTS.ACC_GLOVE, EAVATAR_PARTS.ACC_HAND, EAVATAR_PARTS.ACC_SOCKS];

    private readonly Dictionary<SProfileData, LivePicture> portraits = [];
    private readonly Dictionary<SProfileData, Action<Picture?>?> returnTexture_ = [];
    private readonly Queue<SProfileData> profileCaptureQueue_ = new();

    /// <summary>Replaced portraits, which may still be on the screen until the scene ends.</summary>
    private readonly List<LivePicture> dropped = [];

    private AvatarSetupFrame frame = null!;
    private Camera profileCamera = null!;
    private bool isAtWork;

    /// <summary>Passes on a portrait, at once if it exists already. A record without a name gets none.</summary>
    public static void ProfileCapture(EProfileType type, SAvatarInfo info, Action<Picture?> callback)
    {
        if (info.nick.Length == 0) callback(null);
        else if (instance.portraits.TryGetValue(Of(type, info), out var portrait)) callback(portrait.Picture);
        else instance.Ask(Of(type, info), callback);
    }

    /// <summary>Makes portraits ahead of the screen that needs them.</summary>
    public static void ProfilePreload(EProfileType type, params SAvatarInfo[] infos)
    {
        foreach (var info in infos)
        {
            if (info.nick.Length > 0 && !instance.portraits.ContainsKey(Of(type, info)))
                instance.Ask(Of(type, info), null);
        }
    }

    /// <summary>Removes all portraits of a name, so that the next request makes new ones.</summary>
    public static void RemoveProfile(string nick)
    {
        foreach (var (who, portrait) in instance.portraits)
        {
            if (who.avatarInfo.nick == nick && instance.portraits.Remove(who))
                instance.dropped.Add(portrait);
        }
    }

    protected override void OnFirstWake()
    {
        base.OnFirstWake();
        Object.LocalPosition = studio;
        frame = new SceneObject("Frame", Object) { LocalTurn = MAvatar.Turned(180) }.Add<AvatarSetupFrame>();
        profileCamera = new SceneObject("Camera", Object, shown: false).Add(new Camera { Layers = RenderLayers.Find("AVATAR") });
        World.Scenes.SceneLoaded += FreeDropped;
        OtherInfo.instance.Forgotten += RemoveProfile;
    }

    protected override void OnLastDestroy()
    {
        World.Scenes.SceneLoaded -= FreeDropped;
        foreach (var portrait in portraits.Values) portrait.Dispose();
    }

    /// <summary>
    /// The key of a portrait. It has the whole look, since players with the same name have different faces, but no grade or points, which a
    /// face doesn't show.
    /// </summary>
    private static SProfileData Of(EProfileType type, in SAvatarInfo info) => new(type, info with { grade = 0, exp = 0, fp = 0 });

    private void Ask(SProfileData who, Action<Picture?>? callback)
    {
        var isNew = !returnTexture_.TryGetValue(who, out var others);
        returnTexture_[who] = others + callback;
        if (isNew) profileCaptureQueue_.Enqueue(who);
        if (!isAtWork) Start(Work());
    }

    private IEnumerator<Wait> Work()
    {
        isAtWork = true;
        while (profileCaptureQueue_.TryDequeue(out var next))
        {
            var target = new LivePicture(PortraitSize, PortraitSize) { IsOnce = true };
            yield return Wait.For(Capture(next, target));
            if (target.IsDrawn) portraits[next] = target;
            if (returnTexture_.Remove(next, out var callback)) callback?.Invoke(target.IsDrawn ? target.Picture : null);
        }
        frame.Init();
        isAtWork = false;
    }

    private IEnumerator<Wait> Capture(SProfileData item, LivePicture target)
    {
        var (type, record) = item;
        var isFace = type == EProfileType.FaceProfile;
        if (isFace)
            foreach (var part in fadeProfileTakeOffParts_) record.Replace(part, 0);
        frame.SetAvatarGender(record.isMale);
        if (isFace) frame.SetAvatarController<BasicController>();
        else frame.SetAvatarController<EventTowerController>();
        var isDressed = false;
        frame.avatar_!.SetAvatarAsync(record, "AVATAR", BundlePriority.Timed, () => isDressed = true);
        yield return Wait.Until(() => isDressed);
        for (var i = 0; i < PoseFrames; i++) yield return Wait.FrameEnd;
        for (var i = 0; i < LongestBlink && frame.avatar_.Object.GetBelow<Rig>()?[BodySwitch.Face] == (int)Expression.Blink; i++) yield return Wait.FrameEnd;
        // Nothing is drawn in a window that can't be seen.
        yield return Wait.Until(() => !World.Single<Display>().IsPaused);
        // The animation stops, since the eyes may close again before the picture is drawn.
        var animator = frame.avatar_.animator;
        animator.Speed = 0;

        Place(isFace ? faceCameraData_ : bodyCameraData_);
        profileCamera.Target = target;
        profileCamera.Object.IsShown = true;
        yield return Wait.FrameEnd;
        yield return Wait.FrameEnd;
        profileCamera.Object.IsShown = false;
        profileCamera.Target = null;
        animator.Speed = 1;
    }

    private void Place(in SProfileCameraData data)
    {
        var turn = data.rotation * (MathF.PI / 180);
        profileCamera.Object.LocalPosition = data.position;
        profileCamera.Object.LocalTurn = Quaternion.CreateFromYawPitchRoll(turn.Y, turn.X, turn.Z);
        profileCamera.HalfHeight = data.size;
    }

    private void FreeDropped(Scene _)
    {
        foreach (var portrait in dropped) portrait.Dispose();
        dropped.Clear();
    }
}
