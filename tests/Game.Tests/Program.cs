using Velmoria.Tests.Render;
using Velmoria.Tests.Saving;

// The test library can also be started as a program: a test that kills it, or lets it fail, needs one.
if (args is ["keep-writing", var folder]) KillTests.KeepWriting(folder);
if (args is ["play-faulty", var home, .. var picture]) FaultTests.PlayFaulty(home, picture.FirstOrDefault());
if (args is ["fight-in-window"]) BattleWindowTests.Fight();
if (args is ["look", var pictures, var pauses]) return PauseTests.Look(pictures, pauses);
if (args is ["play-records", var first, var last]) Console.Write(HostileRecordTests.PlayAll(int.Parse(first), int.Parse(last), Console.Out));
return 0;
