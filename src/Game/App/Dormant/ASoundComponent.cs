using GameLib.Foundation;

namespace GameLib.App;

/// <summary>Plays a sound when its object appears.</summary>
public sealed class ASoundComponent : Component
{
    public bool isPlayOnAwake { get; set; } = true;

    public SoundClip? audioClip { get; set; }

    /// <summary>Plays the sound that sits on an object, if one does.</summary>
    public static void PlaySound(SceneObject _object) => _object.Get<ASoundComponent>()?.PlaySound();

    public void PlaySound()
    {
        if (audioClip != null) SoundManager.PlayOneShot(audioClip);
    }

    protected override void OnShow()
    {
        if (isPlayOnAwake) PlaySound();
    }
}
