/*
 * Shows a button that opens a question, and checks by clicks that the popup appears, keeps touches
 * from what lies below and gives one answer. QuestionPopup builds its parts, grows into view, and
 * on either button shrinks, destroys itself and then reports.
 */
using System.Numerics;

namespace GameLib.Gallery.Scenes;

public sealed class PopupScene : UiScene
{
    protected override void Compose()
    {
        var answers = new List<bool>();
        var below = Canvas.AddButton("button_primary", "그만하기").Size(300, 90);
        QuestionPopup? popup = null;
        below.OnClick(() => popup = Canvas.AddPart(new QuestionPopup("게임을 끝낼까요?\n모은 음표는 사라지지 않아요.", answers.Add)));
        Step("a button asks", () => Click(below), () => popup.Live() != null);
        Step("no touch gets through beside the popup", () => Click(Canvas, 0.05f, 0.05f), () => World.Current.Single<UiInput>().IsPointerOver);
        // Needs exactly one answer, which is true, and a popup that is gone.
        Step("yes", () => Click(popup!.Yes), () => answers is [true] && popup.Live() == null);
    }

    /// <summary>An example of how to write a popup: first its parts, from top to bottom, then what it does.</summary>
    private sealed class QuestionPopup(string question, Action<bool> answered) : UiPart
    {
        /// <summary>
        /// Build must have run before OnShow, which animates this panel.
        /// </summary>
        private Image panel = null!;

        public Button Yes { get; private set; } = null!;

        protected override void Build()
        {
            // The blocker fills the screen and comes before the panel, so the buttons are above it
            // and stay in reach.
            this.Fill().AddBlocker();
            panel = this.AddImage("panel_popup").Size(720, 400);
            panel.AddLabel(question, Body).Fill(new Margins(60, 50, 60, 150));
            var buttons = panel.AddRow(24, Anchor.Center).Along(Edge.Bottom, 96, 40);
            buttons.AddButton("button_secondary", "아니요").Size(260, 88).OnClick(() => Close(false));
            Yes = buttons.AddButton("button_primary", "네").Size(260, 88).OnClick(() => Close(true));
        }

        protected override void OnShow() => panel.Scale(0).Object.ScaleTo(1, 0.2f).Ease(Ease.OutBack).RealTime();

        private void Close(bool answer)
        {
            // Switched off before the animation, so that a second click during its 0.2 seconds
            // can't answer twice.
            this.Group().IsInteractable = false;
            panel.Object.ScaleTo(Vector3.Zero, 0.2f).Ease(Ease.InBack).RealTime().OnEnd(() =>
            {
                // The answer comes after the popup is destroyed, so whoever receives it can open
                // another at once.
                Object.Destroy();
                answered(answer);
            });
        }
    }
}
