@echo off
rem Builds everything and starts the game.
setlocal
set root=%~dp0
dotnet build "%root%src\Desktop" -c Release -v q -nologo || exit /b 1
rem Only makes the start faster: it may fail.
dotnet msbuild "%root%tools\Ahead" -restore -v:q -nologo -p:Program=src\Desktop >nul 2>nul
rem The first time there is so much to do that it pays to compile the builder well at once.
if not exist "%root%artifacts\content" set DOTNET_TieredCompilation=0
dotnet run --project "%root%tools\Content" -c Release -- "%root%." || exit /b 1
set DOTNET_TieredCompilation=
dotnet "%root%src\Desktop\bin\Release\net10.0\Velmoria.dll" %*
