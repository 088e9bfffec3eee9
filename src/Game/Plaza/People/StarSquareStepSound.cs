/*
 * Turns an avatar's motion events into one-shot sounds, a different one for each foot; events with
 * other names stay silent.
 */
using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.Plaza;

/// <summary>Plays the sounds of an avatar's steps.</summary>
public sealed class StarSquareStepSound : Component, IReceive<MotionEvent>
{
    public void Receive(MotionEvent moment)
    {
        if (moment.Name == "LeftFootStop") SoundManager.PlayOneShot(ESOUND_EFFECT.avatar_walking_L);
        if (moment.Name == "RightFootStop") SoundManager.PlayOneShot(ESOUND_EFFECT.avatar_walking_R);
    }
}
