/*
 * Each button flips a switch in SoundManager, then both pictures are set again from the manager's
 * state, so no copy of it is kept here.
 */
namespace GameLib.Foundation;

/// <summary>Two buttons that switch music and effects on and off.</summary>
public sealed class MainUIOption : UiPart
{
    private Image img_BGM = null!, img_Effect = null!;

    public void SetBGM()
    {
        SoundManager.ToggleBGM();
        RefreshSound();
    }

    public void SetEffect()
    {
        SoundManager.ToggleEffect();
        RefreshSound();
    }

    protected override void Build()
    {
        var row = this.AddRow(12, Anchor.Center).Fill();
        img_BGM = AddSwitch(SetBGM);
        img_Effect = AddSwitch(SetEffect);

        // Both buttons begin with the music icon; RefreshSound gives the effects button its own.
        Image AddSwitch(Action action) => row.AddButton("button_round").OnClick(action).AddImage("icon_music_on").Size(48, 48);
    }

    /// <summary>
    /// The music can be switched on elsewhere, as by SwitchOnBGM, so the pictures are read anew
    /// here.
    /// </summary>
    protected override void OnShow() => RefreshSound();

    private void RefreshSound()
    {
        var skin = World.Single<Skin>();
        img_BGM.Picture = skin.Picture(SoundManager.isEnableBGM ? "icon_music_on" : "icon_music_off");
        img_Effect.Picture = skin.Picture(SoundManager.isEnaleEffect ? "icon_sound_on" : "icon_sound_off");
    }
}
