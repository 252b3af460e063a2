namespace Yorunami.Client;

public sealed partial class ClickBtnMachine
{
    // What a beat is made of. Paths lead down from the UI container.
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

        public MItem SetStageStr(string stageStr) => With(() => this.stageStr = stageStr);

        public MItem SetBtnPath(string btnPath) => With(() => this.btnPath = btnPath);

        /// <summary>What the guide says beside the finger.</summary>
        public MItem SetWord(string? word) => With(() => this.word = word);

        /// <summary>The circle shows for that many seconds of real time.</summary>
        public MItem SetFlashPath(string btnPath, float timeDelay, Vector2 offset) =>
            With(() => (flashPath, flashTime, flashOffset) = (btnPath, timeDelay, offset));

        /// <summary>Seconds of game time between the event and the action.</summary>
        public MItem SetTimeDelay(float timeDelay) => With(() => this.timeDelay = timeDelay);

        public MItem SetEventStr(string eventStr, Func<EngineEvent, bool>? eventCheck = null) =>
            With(() => (this.eventStr, this.eventCheck) = (eventStr, eventCheck));

        public MItem SetGlobalEvent(Enum e, Func<object?[], bool>? globalEventCheck = null) =>
            With(() => (globalEvent, this.globalEventCheck) = (e, globalEventCheck));

        /// <summary>Runs before the wait.</summary>
        public MItem SetInitDo(Action initDo) => With(() => this.initDo = initDo);

        /// <summary>Runs after wait and pause, before the action.</summary>
        public MItem SetCheckOkDo(Action onCheckOkDo) => With(() => this.onCheckOkDo = onCheckOkDo);

        /// <summary>Runs once the control has been asked for.</summary>
        public MItem SetAddBtnDo(Action addBtnDo) => With(() => this.addBtnDo = addBtnDo);

        /// <summary>Runs when the beat ends, also when it is skipped.</summary>
        public MItem SetClickEndCall(Action call) => With(() => this.call = call);

        /// <summary>The logic ends this beat itself, unless a scene or a press does.</summary>
        public MItem SetHandOkDo() => With(() => isHandOk = true);

        public MItem SetNotCloneBtn(bool NotCloneBtn) => With(() => cloneBtn = !NotCloneBtn);

        public MItem SetBtnOffset(float x, float y) => With(() => btnOffset = new Vector2(x, y));

        /// <summary>The control leads out of a screen, so the back key does too.</summary>
        public MItem SetWayOut() => With(() => isWayOut = true);

        /// <summary>The finger comes from below.</summary>
        public MItem SetBtnRot() => With(() => btnRot = false);

        public MItem SetBtnAutoHide(bool io) => With(() => autoHide = io);

        public MItem SetIsSkipCheck(Func<bool> isSikpCheck) => With(() => this.isSikpCheck = isSikpCheck);

        private MItem With(Action change)
        {
            change();
            return this;
        }
    }
}
