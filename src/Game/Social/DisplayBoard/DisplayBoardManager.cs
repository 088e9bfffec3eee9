using System.Numerics;
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Social;

/// <summary>Queues the texts that players put on the public board, and shows one at a time.</summary>
public sealed class DisplayBoardManager : Component
{
    private const int MAX_QUEUE_SIZE = 30;

    private readonly Queue<SDisplayTextInfo> displayTexts_ = new();

    /// <summary>The colours to choose from.</summary>
    public static readonly Vector4[] colorPallette =
        [.. new[] { "#FFFFFF", "#FF8FC7", "#FF6A6A", "#FFB24D", "#FFE66B", "#8CF08C", "#6BE3FF", "#C39BFF" }.Select(static code => Colour.Parse(code))];

    /// <summary>Raised when a text's time on the board begins.</summary>
    public event Action<SDisplayTextInfo>? Posted;

    /// <summary>Raised when a text's time on the board ends.</summary>
    public event Action? Deposted;

    /// <summary>The last texts, the oldest first.</summary>
    public Queue<SDisplayTextInfo> lastTexts { get; } = new();

    /// <summary>The colour of a text; white if this version of the game doesn't know it.</summary>
    public static Vector4 ColourOf(SDisplayTextInfo text) => text.textColorIdx < colorPallette.Length ? colorPallette[text.textColorIdx] : Colour.White;

    public void AddDisplayText(SDisplayTextInfo _info)
    {
        displayTexts_.Enqueue(_info);
        lastTexts.Enqueue(_info);
        if (lastTexts.Count > MAX_QUEUE_SIZE) lastTexts.Dequeue();
    }

    protected override void OnWake() => CommonModulesInstance.instance.netChatClient
        .On<RecvDisplayBoardText>(text => AddDisplayText(new SDisplayTextInfo(text.Nick.AsOneLine(), text.DisplayText.AsOneLine(), text.TextColor))).AddTo(this);

    protected override void OnShow() => Start(Pace());

    private IEnumerator<Wait> Pace()
    {
        while (true)
        {
            yield return Wait.Until(() => displayTexts_.Count > 0);
            Posted?.Invoke(displayTexts_.Dequeue());
            yield return Wait.RealSeconds(UIDisplayBoard.DISPLAY_TIME);
            Deposted?.Invoke();
        }
    }
}
