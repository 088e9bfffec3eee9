using System.Numerics;

namespace GameLib.Foundation;

/// <summary>
/// Covers the screen while something is being prepared, with a dancer, a picture and a tip chosen at random. It comes in, stays for as long
/// as it takes, and leaves. It goes by real time, so that it moves whatever the game's clock does.
/// </summary>
public abstract class LoadingScreen : UiPart, IUpdated
{
    /// <summary>When the caller's work begins: the screen covers everything by then.</summary>
    private const float WorkSeconds = 0.9f;

    /// <summary>Where the animation pauses until the work is done.</summary>
    private const float HoldSeconds = 1.2f;

    private const float LengthSeconds = 1.7f;

    private const string ImgName = "img_loading_cha_0";

    private static readonly Vector4[] bgColor =
    [
        new(1, 0.07075471f, 0.3855076f, 1),
        new(0.6039216f, 0.2313726f, 0.5921569f, 1),
        new(0.1843137f, 0.4235294f, 0.7176471f, 1),
        new(0.2627451f, 0.6705883f, 0.4392157f, 1),
        new(0.9333333f, 0.4235294f, 0.2078431f, 1),
    ];

    /// <summary>Whether the screen has gone or is leaving, so that the scene behind it can be seen.</summary>
    public bool IsLeaving => !Object.IsVisible || time > HoldSeconds;

    private Action? work;
    private float time;

    protected LoadingView View { get; private set; } = null!;

    /// <summary>Whether the work is done. The screen then leaves as soon as it has been seen.</summary>
    protected bool IsComplete { get; set; }

    public void Load(Action? pCallback)
    {
        Object.IsShown = true;
        work = pCallback;
        time = 0;
        IsComplete = false;
        Set();
        View.Pose(0, LengthSeconds);
        Began();
    }

    /// <summary>Takes the screen away at once. Work that it was still to start is dropped.</summary>
    public void ForceExit()
    {
        work = null;
        Object.IsShown = false;
    }

    public void Update()
    {
        var before = time;
        time += World.Clock.RealDelta;
        if (!IsComplete) time = MathF.Min(time, HoldSeconds);
        Moved(before, time);
        if (work != null && time >= WorkSeconds)
        {
            var begin = work;
            work = null;
            begin();
            CommonUIInstance.instance.HideBar();
        }
        if (!Object.IsShown) return;
        View.Pose(time, LengthSeconds);
        if (time >= LengthSeconds) End();
    }

    protected override void Build() => View = this.AddPart(new LoadingView()).Fill();

    protected virtual void Began() { }

    /// <summary>Called each frame with the animation's time before and after it, in seconds.</summary>
    protected virtual void Moved(float from, float to) { }

    protected virtual void End()
    {
        Object.IsShown = false;
        World.Single<UiInput>().Uncover();
    }

    protected void SetTip()
    {
        var tip = LoadingDataTable.GetRandomLoadingTipData();
        View.ShowTip(Pictures.Find(tip.imgName), tip);
    }

    private void Set()
    {
        var dancers = Pictures.All.Count(static picture => picture.Name.Contains(ImgName));
        var info = LoadingDataTable.GetRandomLoadingInfo();
        View.Show(
            bgColor[World.Current.LooksRandom.Next(bgColor.Length)],
            Pictures.Find($"{ImgName}{World.Current.LooksRandom.Next(dancers) + 1}"),
            Pictures.Find(info.imgName), info.description);
    }

    private LoadingPictures Pictures => World.Single<LoadingPictures>();
}
