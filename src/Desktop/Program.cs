Console.Error.WriteLine("The window is not connected yet.");
return 1;
