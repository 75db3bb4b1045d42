/*
 * Checks that GameProfiler logs a line after a pause of 300 ms, and that a listener on loopback
 * port 10001, which must be free, gets no connection at first and later one framed event.
 */
namespace Heist.Tests;
public sealed class TmpTests {
 [Fact] public void Prof() {
  using var stage = new TestStage();
  GameProfiler.Update(1,1); Thread.Sleep(300); GameProfiler.Update(0,1);
  Assert.Contains(stage.Lines, l=>l.Contains("GameProfiler"));
  var l = new System.Net.Sockets.TcpListener(System.Net.IPAddress.Loopback,10001); l.Start();
  GameProfiler.Update(2,1); Assert.False(l.Pending());
  GameProfiler.Update(1.1f,1.5f); Thread.Sleep(300); GameProfiler.Update(0,1.5f);
  GameProfiler.WriteToStream(GameProfiler.Write("ev","a{0}",3)); GameProfiler.Close();
  Assert.Equal("\aev:[ .seq:0 .time:1.5 .msg:a3 ]\f", new StreamReader(l.AcceptTcpClient().GetStream()).ReadToEnd()); l.Stop();
 }}
