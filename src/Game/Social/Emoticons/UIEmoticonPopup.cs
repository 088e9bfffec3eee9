/*
 * Pops up the emoticon of a channel message when its sender is the owner. OnStart subscribes to
 * the received lines, and SetOwner decides whose pass; until it gets a number above 0, the owner
 * stays -1.
 */
using System.Numerics;
using GameLib.Foundation;
using R3;

namespace GameLib.Social;

/// <summary>Shows the emoticons that a player sends beside their portrait.</summary>
public sealed class UIEmoticonPopup : UiPart
{
    private const float GrowSeconds = 0.33f, StaySeconds = 5, ShrinkSeconds = 0.1f;

    private Image emoticonImage = null!;
    private long owner_ = -1;

    /// <summary>Sets whose emoticons it shows.</summary>
    public void SetOwner(long _sn)
    {
        if (_sn > 0) owner_ = _sn;
    }

    public void PopupEmoticon(int _id)
    {
        // A line without an emoticon has 0 here and leaves a bubble that is still showing
        // untouched.
        if (_id <= 0) return;
        emoticonImage.Picture = EmoticonDataTable.GetChatEmoticon((ushort)_id);
        var bubble = emoticonImage.Object;
        // Stops the shrinking that an earlier emoticon has waiting, which would otherwise cut the
        // new one short. Each then lasts 0.33 + 5 + 0.1 seconds, 5.43 in all.
        bubble.CancelTweens();
        bubble.LocalScale = Vector3.Zero;
        bubble.ScaleTo(1, GrowSeconds).Ease(Ease.OutBounce).OnEnd(() => bubble.ScaleTo(0, ShrinkSeconds).Delay(StaySeconds));
    }

    protected override void Build()
    {
        emoticonImage = this.Size(84, 84).AddImage(null, "Emoticon").Untouchable().Fill();
        emoticonImage.Object.LocalScale = Vector3.Zero;
    }

    protected override void OnStart() => CommonUIInstance.instance.chatPresenter.ObserveChatRecv().Subscribe(line =>
    {
        if (line.IsChannelMsg() && line.uid == owner_) PopupEmoticon(line.emoticon);
    }).AddTo(this);
}
