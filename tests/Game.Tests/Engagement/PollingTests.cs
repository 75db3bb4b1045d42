/*
 * Checks how the facade polls for notifications: which are delivered, how often it asks and what a
 * stop does. Start begins polling for user "u" and writes each delivery as one joined string, and
 * Answer replies to the request then waiting.
 */
using CorvaneVantorSDK;
using static CorvaneVantorSDK.VantorConnect;

namespace Heist.Tests;

public sealed class PollingTests : IDisposable
{
    private readonly FacadeRig rig = new();
    private readonly List<string> delivered = [];

    public void Dispose() => rig.Dispose();

    [Fact]
    public void EachNotificationIsDeliveredOnceUntilAReset()
    {
        Start();
        Answer("A", "B", "A", null);
        Start();
        Answer("B", "C", null);
        Start();
        Answer("C");
        Start(StartPollingNotificationsFlags.ResetPreviouslyPolledNotifications);
        Answer("C");

        // The repeated A is delivered once, after B. Notifications without an ID cannot be
        // recognised again and come each time, as the empty piece after the comma. The third reply
        // holds nothing new and adds no entry.
        Assert.Equal(["B,A,", "C,", "C"], delivered);
    }

    [Fact]
    public void OneRoutineAsksEveryHalfMinuteOfRealTimeThroughFailures()
    {
        // Stops game time, so the next request can come from real time alone.
        Clock.Scale = 0;
        Start();
        Start();
        // Each Start asks at once, so two requests fail here, yet 31 seconds later just one more
        // has been sent.
        rig.Answer("", status: 0);
        Assert.Equal(2, rig.Stage.TakeErrors().Length);

        rig.Stage.Run(29);
        Assert.Equal(2, rig.Sent.Count);
        rig.Stage.Run(2);
        Assert.Equal(3, rig.Sent.Count);
        rig.Facade.StopPollingNotifications("u");
        rig.Stage.Run(31);
        Assert.Equal(3, rig.Sent.Count);
    }

    [Fact]
    public void WhatArrivesAfterAStopIsNotLost()
    {
        Start();
        rig.Facade.StopPollingNotifications("u");
        // Arrives after the stop and is not delivered, so it must not be remembered as delivered
        // either.
        Answer("A");
        Start();
        Answer("A");

        Assert.Equal(["A"], delivered);
    }

    private void Start(StartPollingNotificationsFlags flags = default) =>
        rig.Facade.StartPollingNotifications("u", null, 10, flags, (_, news) =>
            delivered.Add(string.Join(',', news.Select(each => each.id)))
        );

    private void Answer(params string?[] ids) =>
        rig.AnswerOk($"[{string.Join(',', ids.Select(id => id == null ? "{}" : $"{{'notification_id':'{id}'}}"))}]");
}
