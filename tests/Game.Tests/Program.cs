using Velmoria.Tests.Saving;

// The test library can also be started as a program: a test that kills it needs one.
if (args is ["keep-writing", var folder]) KillTests.KeepWriting(folder);
