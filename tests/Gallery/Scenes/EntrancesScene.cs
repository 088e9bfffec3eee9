/*
 * Sends a licence window in, out and in again to show its entrance and exit tweens. LicenseWindow
 * builds a patterned background, a framed grid of grade marks and a home button; SceneEnter brings
 * it in, and Leave starts the exits of the two moving parts.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>A window of the main menu that opens and closes, and the small parts that belong to such windows.</summary>
public sealed class EntrancesScene : UiScene
{
    protected override void Compose()
    {
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        var window = Canvas.AddPart(new LicenseWindow()).Fill();
        var isThere = false;
        // Passes only when the callback has run and the menu's state is back at Idle.
        Step("the window comes in", () => window.SceneEnter(() => isThere = true), () => isThere && MainManager.sceneStete.CurrentValue == ESceneStete.Idle);
        Step("it goes", window.Leave);
        Step("and comes again, half way at first", () => window.SceneEnter());
    }

    private sealed class LicenseWindow : UISceneTween
    {
        private WindowFrame window = null!;
        private Button home = null!;

        /// <summary>
        /// The home button lies outside the frame, so both are sent off. Each needs a UITween, and
        /// Build must have run.
        /// </summary>
        public void Leave()
        {
            foreach (var part in (IUi[])[window, home]) part.Box.Object.Get<UITween>()!.Exit();
        }

        protected override void Build()
        {
            var pattern = this.AddPattern("sparkle").Fill().Tint(Colour.White with { W = 0.05f });
            pattern.Object.Add(new APatternMoving { uvrectW = 16, uvrectH = 9, moveSpeed = 0.2f });
            window = this.AddWindow("라이선스 센터", 900, 520).SpringsIn();
            var grades = window.Content.AddGrid(190, 160).Fill();
            grades.Align = Anchor.Center;
            // Eight marks with the odd grades from 1 to 15.
            for (var i = 0; i < 8; i++) grades.AddPart(new AGradeMark_UI()).Set(1 + i * 2);
            home = this.AddIconButton("home").At(Anchor.TopLeft, 24, -24).SlidesIn(-120, 0, 0.1f);
            home.Object.Add<ButtonDownTween>();
        }
    }
}
