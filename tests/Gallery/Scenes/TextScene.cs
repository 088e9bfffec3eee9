/*
 * Places texts in several scripts, sizes and alignments, with outlines, markup and emoji, so that
 * a picture shows how the layout treats them. Show builds each one with the common settings and
 * returns it, and the caller then adjusts the Layout.
 */
using System.Numerics;

namespace GameLib.Gallery.Scenes;

public sealed class TextScene : TestScene
{
    public override void Build()
    {
        Show(-6.2f, 3.4f, 32, "오늘 밤 무대의 주인공은 바로 나! 리듬에 맞춰 블록을 터뜨려 보세요.", 300);
        Show(-2.8f, 3.4f, 32, "今夜の舞台の主役は、あなたです。リズムに合わせてブロックを消そう！", 300);
        Show(0.6f, 3.4f, 32, "今晚舞台的主角就是你！跟着节奏，消除方块吧。", 300);
        Show(3.9f, 3.4f, 32, "Tonight the stage is yours: match the blocks to the beat!", 240);
        var small = Show(-6.2f, 1, 16, "작은 글씨도 또렷하게 1234567890", 0);
        small.Layout.Align = TextAlign.Left;
        var outlined = Show(-6.2f, 0.4f, 64, "콤보 x12!", 0).Layout;
        outlined.Colour = Colour.Parse("#FFD34E");
        outlined.Outline = 5;
        outlined.OutlineColour = Colour.Parse("#7A1FA2");
        var centred = Show(-6.2f, -0.8f, 28, "가운데로\n<color='#FFF56D'><size=45>제작시간: 01:30:00</size></color>\n맞춘 글", 420).Layout;
        centred.Align = TextAlign.Center;
        // The tag here is never closed, unlike those in the centred text.
        var right = Show(-1.6f, -0.8f, 28, "오른쪽에\n붙은 두 줄 <b>", 260).Layout;
        right.Align = TextAlign.Right;
        // Some of these emoji are made of several code points, such as the singer with her skin
        // tone or the flag, and must not be split.
        var lively = Show(-6.2f, -2.5f, 36, "희귀한 갂, 앆, 쀍, 횻! 🎉👍🤣🔥💖🥰😭🙏✨💕👏😎🤔 ❤️👩🏽‍🎤🇰🇷3️⃣ 끝", 0).Layout;
        lively.Outline = 3;
        lively.OutlineColour = new Vector4(0, 0, 0, 1);
        lively.Colour = Colour.Parse("#FF9BE0");
        var growing = Show(3.8f, -1.6f, 48, "두근두근", 0);
        // With the pivot in the middle, the text tilts and grows around its centre instead of a
        // corner.
        growing.Pivot = new(0.5f);
        growing.Object.Angle = 8;
        Step("a text grows", () => growing.Object.ScaleTo(2, 0.9f).Ease(Ease.OutBack));
        Step("and shrinks", () => growing.Object.ScaleTo(1, 0.9f));
    }

    private static WorldText Show(float x, float y, float size, string text, float width)
    {
        var shown = new SceneObject("Text") { LocalPosition = new(x, y, 0) }.Add(new WorldText { Pivot = new(0, 1) });
        (shown.Layout.Text, shown.Layout.Size, shown.Layout.Width) = (text, size, width);
        return shown;
    }
}
