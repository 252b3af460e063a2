namespace Yorunami.Client;

public sealed partial class ClickBtnMachine
{
    // All paths begin below the UI container. The old names here call a story scene a stage.
    public sealed partial class MItem
    {
        private string btnPath = "", flashPath = "", eventStr = "", stageStr = "";
        private string? word;
        private Vector2 flashOffset, btnOffset;
        private float flashTime, timeDelay;
        private Func<EngineEvent, bool>? eventCheck;
        private Func<object?[], bool>? globalEventCheck;
        private Enum? globalEvent;
        private bool btnRot = true, autoHide = true, cloneBtn = true, isHandOk, isWayOut;
        private Action? call, initDo, addBtnDo, onCheckOkDo;
        private Func<bool>? isSikpCheck;

        /// <summary>Lets the step play the story scene with this label.</summary>
        public MItem SetStageStr(string stageStr) => With(() => this.stageStr = stageStr);

        public MItem SetBtnPath(string btnPath) => With(() => this.btnPath = btnPath);

        /// <summary>Sets the text of the speech bubble that appears beside the pointing hand.</summary>
        public MItem SetWord(string? word) => With(() => this.word = word);

        /// <summary>Lets the step show a ring around an object.</summary>
        /// <param name="timeDelay">For how many seconds of real time the ring is shown.</param>
        public MItem SetFlashPath(string btnPath, float timeDelay, Vector2 offset) => With(() =>
        {
            flashPath = btnPath;
            flashTime = timeDelay;
            flashOffset = offset;
        });

        /// <summary>Sets how many seconds, in game time, the step still waits after its event has come.</summary>
        public MItem SetTimeDelay(float timeDelay) => With(() => this.timeDelay = timeDelay);

        public MItem SetEventStr(string eventStr, Func<EngineEvent, bool>? eventCheck = null) => With(() =>
        {
            this.eventStr = eventStr;
            this.eventCheck = eventCheck;
        });

        public MItem SetGlobalEvent(Enum e, Func<object?[], bool>? globalEventCheck = null) => With(() =>
        {
            globalEvent = e;
            this.globalEventCheck = globalEventCheck;
        });

        /// <summary>Sets an action for the beginning of the step, before it waits for its event.</summary>
        public MItem SetInitDo(Action initDo) => With(() => this.initDo = initDo);

        /// <summary>
        /// Sets an action for the moment when the event has come and the wait of <see cref="SetTimeDelay"/> is over. After this
        /// action, the step plays its scene, asks for its press or shows its ring.
        /// </summary>
        public MItem SetCheckOkDo(Action onCheckOkDo) => With(() => this.onCheckOkDo = onCheckOkDo);

        /// <summary>Sets an action for the moment when the player has been asked for the press, but hasn't pressed yet.</summary>
        public MItem SetAddBtnDo(Action addBtnDo) => With(() => this.addBtnDo = addBtnDo);

        /// <summary>
        /// Sets an action for the end of the step, for example after the press. The action is done even if the step is skipped.
        /// </summary>
        public MItem SetClickEndCall(Action call) => With(() => this.call = call);

        /// <summary>
        /// Keeps the step from ending by itself, so that somebody has to call its <see cref="End"/>. This has no effect on a step
        /// with a scene or a press.
        /// </summary>
        public MItem SetHandOkDo() => With(() => isHandOk = true);

        /// <summary>Sets whether the control is pressed in its place, without a picture of the control above the mask.</summary>
        public MItem SetNotCloneBtn(bool NotCloneBtn) => With(() => cloneBtn = !NotCloneBtn);

        /// <summary>Moves the pointing hand away from its usual place by this much, in canvas units.</summary>
        public MItem SetBtnOffset(float x, float y) => With(() => btnOffset = new Vector2(x, y));

        /// <summary>Lets the back key do the press too, because the control leads out of a screen.</summary>
        public MItem SetWayOut() => With(() => isWayOut = true);

        /// <summary>Lets the pointing hand come from below, and not from above.</summary>
        public MItem SetBtnRot() => With(() => btnRot = false);

        /// <summary>Sets whether the control itself is hidden while its picture is shown above the mask.</summary>
        public MItem SetBtnAutoHide(bool io) => With(() => autoHide = io);

        public MItem SetIsSkipCheck(Func<bool> isSikpCheck) => With(() => this.isSikpCheck = isSikpCheck);

        private MItem With(Action change)
        {
            change();
            return this;
        }
    }
}
