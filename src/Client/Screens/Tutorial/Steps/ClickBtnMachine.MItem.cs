namespace Yorunami.Client;

public sealed partial class ClickBtnMachine
{
    /// <summary>One beat: it waits for an event, pauses, and then plays a scene, asks for a press, or flashes a circle.</summary>
    public sealed partial class MItem : IDisposable
    {
        private Action? end;
        private bool isWaiting;

        public MItem() { }

        public MItem(string stageStr, bool stage) => this.stageStr = stageStr;

        public MItem(string btnPath, float timedely, string eventStr, Func<EngineEvent, bool>? eventCheck, bool isStage)
        {
            (this.btnPath, timeDelay, this.eventStr, this.eventCheck) = (btnPath, timedely, eventStr, eventCheck);
            if (isStage) stageStr = btnPath;
        }

        /// <summary>Another screen is to take this one's place.</summary>
        public bool AwaitsScreen => isWaiting
            && (eventStr is EngineEventType.OnChangeViewEnd || globalEvent is GlobalEventType.OnChangeViewEnd or GlobalEventType.OnViewShow);

        private static TutorialView View => TutorialViewController.Inst.ShowTutorialView();

        public void Start(Action end)
        {
            this.end = end;
            if (isSikpCheck?.Invoke() == true)
            {
                End();
                return;
            }

            initDo?.Invoke();
            isWaiting = true;
            if (eventStr != "") EngineEventManager.GetInstance().AddEventListener(eventStr, Check);
            else if (globalEvent is not null) GlobalEvent.inst.AddEvent(globalEvent, GlobalCheck);
            else Act();
        }

        public void Check(EngineEvent ee)
        {
            if (eventCheck?.Invoke(ee) == false) return;
            EngineEventManager.GetInstance().RemoveEventListener(eventStr, Check);
            Act();
        }

        public void GlobalCheck(object?[] ee)
        {
            if (globalEventCheck?.Invoke(ee) == false) return;
            GlobalEvent.inst.RemoveEvent(globalEvent!, GlobalCheck);
            Act();
        }

        public void Act()
        {
            isWaiting = false;
            if (timeDelay == 0) Act1();
            else TimeDelay.inst.AddTimeScale(Act1, timeDelay);
        }

        public void Act1()
        {
            onCheckOkDo?.Invoke();
            if (stageStr != "") NovraManager.Instance.start(stageStr, End);
            else if (btnPath != "") AskForPress();
            else if (flashPath != "") Flash();
            else EndUnlessHeld();
        }

        public void End()
        {
            call?.Invoke();
            end?.Invoke();
        }

        /// <summary>It waits no longer, and starts nothing when it ends.</summary>
        public void Dispose()
        {
            end = null;
            TimeDelay.inst.Remove(Act1);
            if (eventStr != "") EngineEventManager.GetInstance().RemoveEventListener(eventStr, Check);
            else if (globalEvent is not null) GlobalEvent.inst.RemoveEvent(globalEvent, GlobalCheck);
        }

        public override string ToString() => $"{btnPath} {eventStr} {stageStr} {globalEvent}";

        private void AskForPress()
        {
            var view = View.ShowMaskBtnAndFinger(btnPath, End, btnRot, btnOffset.X, btnOffset.Y, autoHide, cloneBtn).Say(word);
            if (!cloneBtn) view.LightSpot();
            if (isWayOut) view.AcceptBackKey();
            addBtnDo?.Invoke();
        }

        private void Flash()
        {
            var view = View;
            if (TutorialView.Find(flashPath) is { } spot) view.ShowCircalEffect(spot, flashOffset.X, flashOffset.Y);
            TimeDelay.inst.Add(EndFlash, flashTime, isRunTime: true);

            void EndFlash()
            {
                if (view == null) return;
                var isInSight = view.circalEffect.Owner.IsActive;
                view.HideFingerAndCircal();

                // What isn't in sight isn't shown, and nothing more is said about it.
                if (isInSight) EndUnlessHeld();
            }
        }

        private void EndUnlessHeld()
        {
            if (!isHandOk) End();
        }
    }
}
